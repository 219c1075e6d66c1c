namespace Brassfold.Common.Model.Fsm;

/// <summary>What a transition hands to the state that it enters.</summary>
public class Args;

/// <summary>Names the tab or panel at which a state opens.</summary>
public class EntryArgs(string id) : Args
{
    public string Id { get; set; } = id;
}

/// <summary>The display layer on which a nested state opens; higher layers lie above lower ones.</summary>
public class LayerArgs(int layer) : Args
{
    /// <summary>The layer of pop-ups that lie above everything.</summary>
    public const int Top = int.MaxValue;

    public int Layer { get; set; } = layer;
}

/// <summary>Tells a pop-up where to return when it closes.</summary>
public class BackStateLayerArgs(Type backState, int layer) : LayerArgs(layer)
{
    public Type BackState { get; set; } = backState;
}
