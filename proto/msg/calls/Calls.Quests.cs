using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>The player has entered the town, for which a quest may wait.</summary>
    public static readonly Call<Nothing, Nothing> SetQuestDowntownEntry = new(nameof(SetQuestDowntownEntry));

    /// <summary>Gives an answer in a dialogue; refused if it is not offered.</summary>
    public static readonly Call<string, Nothing> SetQuestDialogueOption = new(nameof(SetQuestDialogueOption));

    /// <summary>Stops the car at a thing or person of a quest; refused if none stands there.</summary>
    public static readonly Call<InteractiveReachedRequest, Nothing> SetQuestInteractiveReached = new(nameof(SetQuestInteractiveReached));

    /// <summary>Begins a quest that somebody in town offers. Nothing happens if none waits for it.</summary>
    public static readonly Call<int, Nothing> SetPlayerQuestActivated = new(nameof(SetPlayerQuestActivated));

    /// <summary>Asks for the daily and weekly tasks, at login and whenever their time is up. Each call counts as a visit.</summary>
    public static readonly Call<DateTime, DailyQuestsMessage> GetDailyQuestsInitData = new(nameof(GetDailyQuestsInitData));

    /// <summary>Opens the chests of a group for which the player has the points. Without any, the answer is empty.</summary>
    public static readonly Call<int, GetDailyQuestsRewardsResponse> GetDailyQuestsRewards = new(nameof(GetDailyQuestsRewards));
}
