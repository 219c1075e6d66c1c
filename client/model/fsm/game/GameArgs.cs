namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Opens a window about one currency.</summary>
public class LayerCurrencyTypeArgs(int layer, CurrencyEnum currencyType) : LayerArgs(layer)
{
    public CurrencyEnum CurrencyType { get; } = currencyType;
}

/// <summary>Opens a pop-up about one currency above everything. Not a <see cref="BackStateLayerArgs"/>.</summary>
public class BackStateLayerCurrencyTypeArgs(Type backState, CurrencyEnum currencyType) : LayerCurrencyTypeArgs(Top, currencyType)
{
    public Type BackState { get; set; } = backState;
}

/// <summary>Offers the way to the shop for a currency that was short.</summary>
public sealed class ExitToShopStateBackStateLayerCurrencyTypeArgs(Type exitToShopState, Type backState, CurrencyEnum currencyType)
    : BackStateLayerCurrencyTypeArgs(backState, currencyType)
{
    public Type ExitToShopState { get; } = exitToShopState;

    /// <summary>Where play goes on after a reconnect, if the window behind the question does not outlast that.</summary>
    public Type? PendingState { get; init; }
}

/// <summary>Tells a pop-up where to return, and with which arguments.</summary>
public sealed class BackStateEntryLayerArgs(Type backState, EntryArgs entryArgs, int layer) : BackStateLayerArgs(backState, layer)
{
    public EntryArgs EntryArgs { get; set; } = entryArgs;
}
