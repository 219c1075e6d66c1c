using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Requests the next regular recruits of the tavern. The client sends this when they are due according to its own clock. Has no effect
    /// if they are not due on the server.
    /// </summary>
    public static readonly Call<Nothing, Nothing> TavernTimerTick = new(nameof(TavernTimerTick));

    /// <summary>Replaces the recruits in the tavern by new ones in exchange for coins.</summary>
    public static readonly Call<Nothing, ForcedGenerationOfMercenariesResponse>
        ForcedGenerationOfMercenariesForSoftCurrency = new(nameof(ForcedGenerationOfMercenariesForSoftCurrency));

    /// <summary>
    /// Replaces the recruits in the tavern by new ones in exchange for gems. Their rarities are those of a tavern with a higher level,
    /// if there is one.
    /// </summary>
    public static readonly Call<Nothing, ForcedGenerationOfMercenariesResponse>
        ForcedGenerationOfMercenariesForHardCurrency = new(nameof(ForcedGenerationOfMercenariesForHardCurrency));

    /// <summary>
    /// Uses a contract to get new recruits. The contract defines the first of them, who is free. Rejected for any other item.
    /// </summary>
    public static readonly Call<ForceGenerateMercenariesUsingContractRequest, ForceGenerateMercenariesUsingContractResponse>
        ForceGenerateMercenariesUsingContract = new(nameof(ForceGenerateMercenariesUsingContract));

    /// <summary>
    /// Replaces the recruits in the tavern by new ones as a reward for watching an advertisement. Rejected while the next advertisement is
    /// not available yet.
    /// </summary>
    public static readonly Call<Nothing, ForcedGenerationOfMercenariesForAdsResponse>
        ForceGenerateNewMercenariesForAds = new(nameof(ForceGenerateNewMercenariesForAds));

    /// <summary>
    /// Reports that the player has declined the advertisement for new recruits. The waiting time for the next advertisement then begins.
    /// Rejected if it has already begun.
    /// </summary>
    public static readonly Call<Nothing, AdCooldownResponse>
        ForceGenerateNewMercenariesSkipAds = new(nameof(ForceGenerateNewMercenariesSkipAds));

    /// <summary>
    /// Reserves the recruit that the player is viewing, until he is hired or the player views another one. Rejected if the recruit is no
    /// longer available.
    /// </summary>
    public static readonly Call<ReserveRecruitRequest, Nothing> ReserveRecruit = new(nameof(ReserveRecruit));

    /// <summary>Hires the reserved recruit for coins or gems. Rejected if the player has the maximum number of heroes.</summary>
    public static readonly Call<BuyHeroRequest, BuyHeroResponse> BuyHero = new(nameof(BuyHero));

    /// <summary>Raises the tavern by one level. Rejected at the maximum level.</summary>
    public static readonly Call<Nothing, Nothing> UpgradeTavernLevel = new(nameof(UpgradeTavernLevel));

    /// <summary>Increases the maximum number of the player's heroes in exchange for gems.</summary>
    public static readonly Call<Nothing, AddTavernExtraCapacityResponse> AddTavernExtraCapacity = new(nameof(AddTavernExtraCapacity));
}
