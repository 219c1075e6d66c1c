namespace Cinderlot.ContentCompiler;

/// <summary>The events that a condition can name, by their fixed numbers.</summary>
internal enum QuestEvent : uint
{
    OptionChosen = 1,
    ChipReached = 2,
    QuestStage = 4,
    DiceThrown = 5,
    LocationEntered = 6,
    BattleWon = 7,
    BattleLost = 8,
    FreeHeroes = 9,
    TownEntered = 10,
    QuestPicked = 11,
    Owned = 12,
    BestStat = 13,
    SquadPower = 14,
}
