namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Something that the designer has to be told, raised on the nested machine.</summary>
public sealed class ErrorEventArgs(string message) : EventArgs("quest_builder_error")
{
    public string Message => message;
}
