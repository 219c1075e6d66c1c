namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Arguments for a window about one currency.</summary>
public class LayerCurrencyTypeArgs(int layer, CurrencyEnum currencyType) : LayerArgs(layer)
{
    public CurrencyEnum CurrencyType { get; } = currencyType;
}

/// <summary>
/// Arguments for a pop-up about one currency, which covers all other windows. This class contains the previous state, too, but is not
/// derived from <see cref="BackStateLayerArgs"/>.
/// </summary>
public class BackStateLayerCurrencyTypeArgs(Type backState, CurrencyEnum currencyType) : LayerCurrencyTypeArgs(Top, currencyType)
{
    public Type BackState { get; set; } = backState;
}

/// <summary>
/// Arguments for the window that asks the player whether he wants to go to the shop, because he has too little of a currency.
/// </summary>
public sealed class ExitToShopStateBackStateLayerCurrencyTypeArgs(Type exitToShopState, Type backState, CurrencyEnum currencyType)
    : BackStateLayerCurrencyTypeArgs(backState, currencyType)
{
    public Type ExitToShopState { get; } = exitToShopState;

    /// <summary>The state after a reconnect. Set only if the previous window cannot be opened again.</summary>
    public Type? PendingState { get; init; }
}

/// <summary>Contains the state to which a pop-up returns, and the arguments for its entry.</summary>
public sealed class BackStateEntryLayerArgs(Type backState, EntryArgs entryArgs, int layer) : BackStateLayerArgs(backState, layer)
{
    public EntryArgs EntryArgs { get; set; } = entryArgs;
}
