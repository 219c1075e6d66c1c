namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Receives the reason why a text field has rejected the input.</summary>
public interface IErrorHandler
{
    void SendError(string message);
}
