namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Takes the lines by which a client's battle and the server's replay can be compared.</summary>
public interface IBattleDebugLog
{
    void Debug(string message);
}
