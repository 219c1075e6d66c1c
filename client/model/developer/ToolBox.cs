using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Developer;

/// <summary>
/// Opens the developer panels, one at a time. Closes the open panel when the player enters the town, the map or a battle, or when the
/// window for a lost connection opens.
/// </summary>
public sealed class ToolBox
{
    private readonly IClient client;
    private ToolModel? open;

    public ToolBox(IClient client, IMainStateMachine places)
    {
        this.client = client;
        places.OnStateChanged += (_, place, _) =>
        {
            if (place.IsAssignableTo(typeof(IConnectionLostState)) || place.IsAssignableTo(typeof(ILaunchSuccedState))) Close();
        };
    }

    /// <summary>Opens a panel. Does nothing if no player has logged in, because the panels change the player's data.</summary>
    public void Open(ToolModel tool)
    {
        if (tool == open || client.Session is not { IsPlayerLoaded: true }) return;

        Close();
        open = tool;
        tool.SetActive(true);
    }

    public void Close()
    {
        ToolModel? closed = open;
        open = null;
        closed?.SetActive(false);
    }
}
