namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A stage of the story that unlocks a feature or a tutorial.</summary>
public enum Milestone
{
    SecondCombat,
    ThirdCombat,
    TownOpened,
    ThirdMap,
    DailyQuestsOpened,
    ArenaOpened,
}
