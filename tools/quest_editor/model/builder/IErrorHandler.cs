namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Takes the reason for which a field has refused what was typed.</summary>
public interface IErrorHandler
{
    void SendError(string message);
}
