using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

// The requests of the developers' panels. An ordinary host has none of these methods.
public static partial class Calls
{
    /// <summary>Asks for the keys of all things that can be made.</summary>
    public static readonly Call<Nothing, TAllItemsKeysResponse> GetAllItemsKeys = new(nameof(GetAllItemsKeys));

    /// <summary>Makes a thing out of nothing, with room for it or without.</summary>
    public static readonly Call<TCreateItemMessage, ItemsHolderChangeMessage> CreateItem = new(nameof(CreateItem));

    /// <summary>Asks what each talisman can gain at each level.</summary>
    public static readonly Call<Nothing, TTalismanStatBonusesMessage> GetTalismanBonuses = new(nameof(GetTalismanBonuses));

    /// <summary>Makes a talisman with the given bonuses, the first of which belongs to level 1, the second to level 2, and so on.</summary>
    public static readonly Call<TTalismanCreateRequest, ItemsHolderChangeMessage> CreateTalisman = new(nameof(CreateTalisman));

    /// <summary>Asks which equipment there is.</summary>
    public static readonly Call<Nothing, TEquipmentKeysResponse> GetEquipmentKeys = new(nameof(GetEquipmentKeys));

    /// <summary>Asks what a unique piece can roll.</summary>
    public static readonly Call<string, TUniqueEquipmentSlotsResponse> GetUniqueEquipmentSlots = new(nameof(GetUniqueEquipmentSlots));

    /// <summary>Asks which mods a rarity can have, and what they can roll.</summary>
    public static readonly Call<int, TCommonEquipmentModsResponse> GetCommonEquipmentMods = new(nameof(GetCommonEquipmentMods));

    /// <summary>Makes a unique piece with the chosen rolls.</summary>
    public static readonly Call<TUniqueEquipmentCraftRequest, CraftItemResponse> CraftUniqueEquipment = new(nameof(CraftUniqueEquipment));

    /// <summary>Makes a common piece with the chosen mods and rolls.</summary>
    public static readonly Call<TCommonEquipmentCraftRequest, CraftItemResponse> CraftCommonEquipment = new(nameof(CraftCommonEquipment));

    /// <summary>Asks for the squads that roam the locations.</summary>
    public static readonly Call<Nothing, TSquadsResponse> GetSquads = new(nameof(GetSquads));

    /// <summary>
    /// Names a squad as the opponent of the car on the map, after which the client asks for the battle as for any other; refused in town.
    /// </summary>
    public static readonly Call<TBattleRequest, Nothing> ForceBattle = new(nameof(ForceBattle));

    /// <summary>Asks for all quests and their nodes.</summary>
    public static readonly Call<Nothing, TQuestsResponse> GetQuests = new(nameof(GetQuests));

    /// <summary>
    /// Moves a quest to a node, as if it had been played so far. Nothing happens in town if the node needs a car on the map.
    /// </summary>
    public static readonly Call<TQuestRequest, Nothing> ForceQuest = new(nameof(ForceQuest));

    /// <summary>Sets what the player holds of a currency.</summary>
    public static readonly Call<TCurrencyMessage, TCurrencyMessage> ForceCurrency = new(nameof(ForceCurrency));

    /// <summary>Fills a store to the given amount, but not above its size.</summary>
    public static readonly Call<TResourceMessage, TResourceMessage> ForceResource = new(nameof(ForceResource));

    /// <summary>
    /// Delivers a pack or a special offer, named by its key, as if a store had been paid for it; refused if it is not on sale.
    /// </summary>
    public static readonly Call<string, TSaleResponse> BuyInTrialStore = new(nameof(BuyInTrialStore));

    /// <summary>Halves the health of the first hero at home. The client sees it after the next login.</summary>
    public static readonly Call<Nothing, Nothing> HurtHero = new(nameof(HurtHero));

    /// <summary>Fulfils all daily and weekly tasks.</summary>
    public static readonly Call<Nothing, Nothing> FillDailies = new(nameof(FillDailies));

    /// <summary>Forgets them, after which the client asks for new ones at once.</summary>
    public static readonly Call<Nothing, Nothing> ResetDailies = new(nameof(ResetDailies));

    /// <summary>Lets the player redeem codes again.</summary>
    public static readonly Call<Nothing, Nothing> ResetPromocodes = new(nameof(ResetPromocodes));

    /// <summary>Always refused, to show what the client does then.</summary>
    public static readonly Call<Nothing, Nothing> ThrowServerException = new(nameof(ThrowServerException));

    /// <summary>Has the client fail at a push.</summary>
    public static readonly Call<Nothing, Nothing> ThrowClientException = new(nameof(ThrowClientException));

    /// <summary>Answers later than any client waits.</summary>
    public static readonly Call<Nothing, Nothing> ThrowTimeout = new(nameof(ThrowTimeout));

    /// <summary>Answers a number that means nothing.</summary>
    public static readonly Call<Nothing, int> ExecuteWithResult = new(nameof(ExecuteWithResult));

    /// <summary>Sends a number back as a decimal.</summary>
    public static readonly Call<DoubleRequest, Nothing> ReceiveDoubleSendDecimal = new(nameof(ReceiveDoubleSendDecimal));

    /// <summary>Sends a decimal back as a number.</summary>
    public static readonly Call<DecimalRequest, Nothing> ReceiveDecimalSendDouble = new(nameof(ReceiveDecimalSendDouble));

    /// <summary>Sends a number back.</summary>
    public static readonly Call<DoubleRequest, Nothing> ReceiveDoubleSendDouble = new(nameof(ReceiveDoubleSendDouble));
}
