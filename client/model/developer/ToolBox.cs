using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Developer;

/// <summary>Opens the developers' panels one at a time, and puts the open one away when the player comes to another place.</summary>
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

    /// <summary>Does nothing while there is no player, whom the panels could change.</summary>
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
