namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Requests an error window with this message.</summary>
public sealed class ErrorEventArgs(string message) : EventArgs("quest_builder_error")
{
    public string Message => message;
}
