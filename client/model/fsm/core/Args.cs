namespace Brassfold.Common.Model.Fsm;

/// <summary>The arguments that a transition passes to the next state.</summary>
public class Args;

/// <summary>Tells a state how it is entered, for example which tab it must open first.</summary>
public class EntryArgs(string id) : Args
{
    public string Id { get; set; } = id;
}

/// <summary>The display layer on which a nested state opens. Higher layers cover lower ones.</summary>
public class LayerArgs(int layer) : Args
{
    /// <summary>The layer of the pop-ups that cover all other windows.</summary>
    public const int Top = int.MaxValue;

    public int Layer { get; set; } = layer;
}

/// <summary>Contains the state to which a pop-up returns when it closes.</summary>
public class BackStateLayerArgs(Type backState, int layer) : LayerArgs(layer)
{
    public Type BackState { get; set; } = backState;
}
