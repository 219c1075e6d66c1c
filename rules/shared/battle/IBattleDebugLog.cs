namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>Takes the lines by which a client's battle and the server's replay can be compared.</summary>
public interface IBattleDebugLog
{
    /// <summary>False spares the rules the formatting of lines that nobody keeps.</summary>
    bool IsEnabled => true;

    void Debug(string message);
}
