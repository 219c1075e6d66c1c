using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

// The requests of the developer panels. A host without developer tools does not have these methods.
public static partial class Calls
{
    /// <summary>Requests the keys of all items except equipment.</summary>
    public static readonly Call<Nothing, TAllItemsKeysResponse> GetAllItemsKeys = new(nameof(GetAllItemsKeys));

    /// <summary>Creates an item, even if the warehouse is full.</summary>
    public static readonly Call<TCreateItemMessage, ItemsHolderChangeMessage> CreateItem = new(nameof(CreateItem));

    /// <summary>Requests the possible stat bonuses of each talisman at each level.</summary>
    public static readonly Call<Nothing, TTalismanStatBonusesMessage> GetTalismanBonuses = new(nameof(GetTalismanBonuses));

    /// <summary>Creates a talisman with the given bonuses: the first for level 1, the second for level 2, and so on.</summary>
    public static readonly Call<TTalismanCreateRequest, ItemsHolderChangeMessage> CreateTalisman = new(nameof(CreateTalisman));

    /// <summary>Requests the keys of all equipment.</summary>
    public static readonly Call<Nothing, TEquipmentKeysResponse> GetEquipmentKeys = new(nameof(GetEquipmentKeys));

    /// <summary>Requests the possible bonuses of a unique item.</summary>
    public static readonly Call<string, TUniqueEquipmentSlotsResponse> GetUniqueEquipmentSlots = new(nameof(GetUniqueEquipmentSlots));

    /// <summary>Requests the mods of the given rarity and of all higher ones, with their possible bonuses.</summary>
    public static readonly Call<int, TCommonEquipmentModsResponse> GetCommonEquipmentMods = new(nameof(GetCommonEquipmentMods));

    /// <summary>Creates a unique item with the selected bonuses.</summary>
    public static readonly Call<TUniqueEquipmentCraftRequest, CraftItemResponse> CraftUniqueEquipment = new(nameof(CraftUniqueEquipment));

    /// <summary>Creates common equipment with the selected mods and bonuses.</summary>
    public static readonly Call<TCommonEquipmentCraftRequest, CraftItemResponse> CraftCommonEquipment = new(nameof(CraftCommonEquipment));

    /// <summary>Requests the monster squads of all locations.</summary>
    public static readonly Call<Nothing, TSquadsResponse> GetSquads = new(nameof(GetSquads));

    /// <summary>
    /// Selects a squad as the opponent of the car on the map. The client then starts the battle like any other. Rejected in town.
    /// </summary>
    public static readonly Call<TBattleRequest, Nothing> ForceBattle = new(nameof(ForceBattle));

    /// <summary>Requests all quests and their nodes.</summary>
    public static readonly Call<Nothing, TQuestsResponse> GetQuests = new(nameof(GetQuests));

    /// <summary>
    /// Moves a quest to a node, as if the player had reached it. Has no effect in town if the node requires a car on the map.
    /// </summary>
    public static readonly Call<TQuestRequest, Nothing> ForceQuest = new(nameof(ForceQuest));

    /// <summary>Sets the player's amount of a currency.</summary>
    public static readonly Call<TCurrencyMessage, TCurrencyMessage> ForceCurrency = new(nameof(ForceCurrency));

    /// <summary>Sets the player's amount of a resource. The storage capacity is the maximum.</summary>
    public static readonly Call<TResourceMessage, TResourceMessage> ForceResource = new(nameof(ForceResource));

    /// <summary>
    /// Delivers a pack of gems or a special offer without payment. Rejected if the offer is not on sale or cannot be delivered.
    /// </summary>
    public static readonly Call<string, TSaleResponse> BuyInTrialStore = new(nameof(BuyInTrialStore));

    /// <summary>Halves the health of the first available hero. The client displays this after the next login.</summary>
    public static readonly Call<Nothing, Nothing> HurtHero = new(nameof(HurtHero));

    /// <summary>Completes all daily and weekly tasks.</summary>
    public static readonly Call<Nothing, Nothing> FillDailies = new(nameof(FillDailies));

    /// <summary>Deletes all daily and weekly tasks. The client then immediately requests new ones.</summary>
    public static readonly Call<Nothing, Nothing> ResetDailies = new(nameof(ResetDailies));

    /// <summary>Allows the player to redeem a promo code again.</summary>
    public static readonly Call<Nothing, Nothing> ResetPromocodes = new(nameof(ResetPromocodes));

    /// <summary>Always rejected, to test how the client reacts.</summary>
    public static readonly Call<Nothing, Nothing> ThrowServerException = new(nameof(ThrowServerException));

    /// <summary>Sends a push that causes an exception in the client.</summary>
    public static readonly Call<Nothing, Nothing> ThrowClientException = new(nameof(ThrowClientException));

    /// <summary>Responds only after the client's timeout, to test how the client reacts.</summary>
    public static readonly Call<Nothing, Nothing> ThrowTimeout = new(nameof(ThrowTimeout));

    /// <summary>Returns a fixed number, to test an exception in the client's code that handles a result.</summary>
    public static readonly Call<Nothing, int> ExecuteWithResult = new(nameof(ExecuteWithResult));

    /// <summary>Sends the received number back as a decimal, to test the transfer of both types.</summary>
    public static readonly Call<DoubleRequest, Nothing> ReceiveDoubleSendDecimal = new(nameof(ReceiveDoubleSendDecimal));

    /// <summary>Sends the received decimal back as a double, to test the transfer of both types.</summary>
    public static readonly Call<DecimalRequest, Nothing> ReceiveDecimalSendDouble = new(nameof(ReceiveDecimalSendDouble));

    /// <summary>Sends the received number back unchanged, to test the transfer of doubles.</summary>
    public static readonly Call<DoubleRequest, Nothing> ReceiveDoubleSendDouble = new(nameof(ReceiveDoubleSendDouble));
}
