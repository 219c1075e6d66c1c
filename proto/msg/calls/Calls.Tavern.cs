using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>The client's clock says that new recruits are due. Nothing happens if they are not.</summary>
    public static readonly Call<Nothing, Nothing> TavernTimerTick = new(nameof(TavernTimerTick));

    /// <summary>Pays coins for new recruits.</summary>
    public static readonly Call<Nothing, ForcedGenerationOfMercenariesResponse>
        ForcedGenerationOfMercenariesForSoftCurrency = new(nameof(ForcedGenerationOfMercenariesForSoftCurrency));

    /// <summary>Pays gems for new recruits, as good as in a tavern some levels higher.</summary>
    public static readonly Call<Nothing, ForcedGenerationOfMercenariesResponse>
        ForcedGenerationOfMercenariesForHardCurrency = new(nameof(ForcedGenerationOfMercenariesForHardCurrency));

    /// <summary>Spends a contract on the recruits that it names; refused for any other item.</summary>
    public static readonly Call<ForceGenerateMercenariesUsingContractRequest, ForceGenerateMercenariesUsingContractResponse>
        ForceGenerateMercenariesUsingContract = new(nameof(ForceGenerateMercenariesUsingContract));

    /// <summary>Brings new recruits for an advertisement; refused while the next one waits.</summary>
    public static readonly Call<Nothing, ForcedGenerationOfMercenariesForAdsResponse>
        ForceGenerateNewMercenariesForAds = new(nameof(ForceGenerateNewMercenariesForAds));

    /// <summary>The player has declined the advertisement, which waits as if he had watched it; refused while it waits already.</summary>
    public static readonly Call<Nothing, AdCooldownResponse>
        ForceGenerateNewMercenariesSkipAds = new(nameof(ForceGenerateNewMercenariesSkipAds));

    /// <summary>Keeps the recruit that the player is looking at, until he is hired or another is kept; refused if he is gone.</summary>
    public static readonly Call<ReserveRecruitRequest, Nothing> ReserveRecruit = new(nameof(ReserveRecruit));

    /// <summary>Hires the reserved recruit for coins or gems; refused if the tavern is full.</summary>
    public static readonly Call<BuyHeroRequest, BuyHeroResponse> BuyHero = new(nameof(BuyHero));

    /// <summary>Raises the tavern by a level; refused at the last.</summary>
    public static readonly Call<Nothing, Nothing> UpgradeTavernLevel = new(nameof(UpgradeTavernLevel));

    /// <summary>Buys room for more heroes.</summary>
    public static readonly Call<Nothing, AddTavernExtraCapacityResponse> AddTavernExtraCapacity = new(nameof(AddTavernExtraCapacity));
}
