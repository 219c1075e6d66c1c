using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Selects the monster squad that guards the car's cell on the map as the next opponent. Rejected if no squad guards this cell.
    /// </summary>
    public static readonly Call<Nothing, Nothing> StartFight = new(nameof(StartFight));

    /// <summary>Selects the squad of a quest battle as the next opponent. Has no effect if no quest requires a battle.</summary>
    public static readonly Call<Nothing, Nothing> StartQuestFight = new(nameof(StartQuestFight));

    /// <summary>
    /// Starts or resumes the battle with the selected opponent. Rejected during an arena battle, if the selected opponent is missing or out
    /// of reach, or if client and server calculate a different power for the heroes.
    /// </summary>
    public static readonly Call<decimal, BattleInitData> StartMapBattle = new(nameof(StartMapBattle));

    /// <summary>
    /// Reports the action of a creature in a battle, which the server then repeats. Rejected if it is another creature's turn, if the
    /// creature cannot do this, or if client and server calculate different results.
    /// </summary>
    public static readonly Call<BattleTurnRequest, Nothing> BattleTurn = new(nameof(BattleTurn));

    /// <summary>
    /// Turns the automatic control of a hero on or off during a battle. Rejected if the player does not have this hero, or if the hero is
    /// not in the car during a battle on the map.
    /// </summary>
    public static readonly Call<ChangeAutoControlRequest, Nothing> ChangeAutoControlHero = new(nameof(ChangeAutoControlHero));

    /// <summary>Ends a battle on the map. Rejected if the battle is not over on the server or has a different winner there.</summary>
    public static readonly Call<bool, Nothing> BattleEnd = new(nameof(BattleEnd));

    /// <summary>Uses an item that extends the time of the battle analyzer. Rejected for items without this effect.</summary>
    public static readonly Call<string, Nothing> UseChargeItem = new(nameof(UseChargeItem));

    /// <summary>Extends the time of the battle analyzer in exchange for gems.</summary>
    public static readonly Call<string, BuyChargeItemResponse> BuyChargeItem = new(nameof(BuyChargeItem));

    /// <summary>
    /// Simulates the next battle. If the battle analyzer is off or the battle has already begun, only returns the heroes and enemies. The
    /// first request from the tutorial turns the analyzer on. Rejected if no opponent is in reach.
    /// </summary>
    public static readonly Call<AnalyzeRequest, AnalyzerResultResponse> AnalyzeBattle = new(nameof(AnalyzeBattle));

    /// <summary>
    /// Accepts the simulated result instead of fighting the battle. Rejected if the battle has already begun, or if the heroes or the
    /// opponent have changed since the simulation.
    /// </summary>
    public static readonly Call<Nothing, Nothing> AcceptBattleAnalyzer = new(nameof(AcceptBattleAnalyzer));
}
