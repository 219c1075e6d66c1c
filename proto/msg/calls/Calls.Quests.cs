using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Reports that the player has entered the town or closed a window there, which can continue a quest.</summary>
    public static readonly Call<Nothing, Nothing> SetQuestDowntownEntry = new(nameof(SetQuestDowntownEntry));

    /// <summary>
    /// Selects an option in a quest dialogue. Rejected if the dialogue does not offer this option, or if its conditions are not met.
    /// Options of the dialogue that the player has just answered are ignored.
    /// </summary>
    public static readonly Call<string, Nothing> SetQuestDialogueOption = new(nameof(SetQuestDialogueOption));

    /// <summary>
    /// Reports that the car has reached an object or a person of a quest. Rejected if the car's cell contains neither, and for the same
    /// reasons as <see cref="StopMovingOnMap"/>.
    /// </summary>
    public static readonly Call<InteractiveReachedRequest, Nothing> SetQuestInteractiveReached = new(nameof(SetQuestInteractiveReached));

    /// <summary>
    /// Starts or continues a quest that a character at the outpost offers. Has no effect if the quest is not waiting for this.
    /// </summary>
    public static readonly Call<int, Nothing> SetPlayerQuestActivated = new(nameof(SetPlayerQuestActivated));

    /// <summary>
    /// Requests the daily and weekly tasks. The client sends this at login and when the tasks expire. Each call also counts for the tasks
    /// that require the player to log in.
    /// </summary>
    public static readonly Call<DateTime, DailyQuestsMessage> GetDailyQuestsInitData = new(nameof(GetDailyQuestsInitData));

    /// <summary>
    /// Opens all chests of the daily or weekly tasks for which the player has enough points. If there are no such chests, the response is
    /// empty.
    /// </summary>
    public static readonly Call<int, GetDailyQuestsRewardsResponse> GetDailyQuestsRewards = new(nameof(GetDailyQuestsRewards));
}
