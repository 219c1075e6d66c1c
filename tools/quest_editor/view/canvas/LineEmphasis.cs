namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Specifies how prominent a line is, in ascending order.</summary>
public enum LineEmphasis
{
    /// <summary>A node, transition or dialogue option that is not connected to this line is selected.</summary>
    Faint,
    Normal,

    /// <summary>The line leads to the selected element.</summary>
    Incoming,

    /// <summary>The line starts at the selected node, or belongs to the selected transition or dialogue option.</summary>
    Outgoing,

    /// <summary>The user is drawing this line.</summary>
    Drawn,
}
