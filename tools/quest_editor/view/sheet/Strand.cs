namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>How a wire stands out, from the lowest to the highest.</summary>
public enum Strand
{
    /// <summary>Something else is chosen.</summary>
    Faint,
    Normal,

    /// <summary>It leads to what is chosen.</summary>
    Arrives,

    /// <summary>It comes from what is chosen.</summary>
    Leaves,

    /// <summary>Its end hangs from the mouse.</summary>
    Drawn,
}
