namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Contains the text of the error window and the screen to which it returns.</summary>
public sealed class ErrorArgs(Type backState, string message) : BackStateLayerArgs(backState, layer: 1)
{
    public string Message => message;
}
