using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Names the monster that guards the car's cell as the next opponent; refused if none does.</summary>
    public static readonly Call<Nothing, Nothing> StartFight = new(nameof(StartFight));

    /// <summary>Names the squad that a quest wants fought. Nothing happens if there is none.</summary>
    public static readonly Call<Nothing, Nothing> StartQuestFight = new(nameof(StartQuestFight));

    /// <summary>
    /// Begins the battle with the named opponent, or resumes it; refused during an arena battle, out of reach, and if the crew's power
    /// differs from the server's.
    /// </summary>
    public static readonly Call<decimal, BattleInitData> StartMapBattle = new(nameof(StartMapBattle));

    /// <summary>
    /// Reports a turn, which the server plays again; refused if it is another creature's, or if the fighters do not end up alike.
    /// </summary>
    public static readonly Call<BattleTurnRequest, Nothing> BattleTurn = new(nameof(BattleTurn));

    /// <summary>Hands a hero over to the computer, or back; refused for a hero who does not fight.</summary>
    public static readonly Call<ChangeAutoControlRequest, Nothing> ChangeAutoControlHero = new(nameof(ChangeAutoControlHero));

    /// <summary>Ends a battle on the map; refused while it goes on, and if the server's copy ended otherwise.</summary>
    public static readonly Call<bool, Nothing> BattleEnd = new(nameof(BattleEnd));

    /// <summary>Turns a charge from the warehouse into hours of the battle analyzer; refused for any other item.</summary>
    public static readonly Call<string, Nothing> UseChargeItem = new(nameof(UseChargeItem));

    /// <summary>Buys such hours for gems.</summary>
    public static readonly Call<string, BuyChargeItemResponse> BuyChargeItem = new(nameof(BuyChargeItem));

    /// <summary>
    /// Plays the coming battle ahead, or only names the enemies if the analyzer is off; refused without an opponent in reach.
    /// </summary>
    public static readonly Call<AnalyzeRequest, AnalyzerResultResponse> AnalyzeBattle = new(nameof(AnalyzeBattle));

    /// <summary>Takes the foreseen outcome for the battle; refused if the crew or the opponent has changed since.</summary>
    public static readonly Call<Nothing, Nothing> AcceptBattleAnalyzer = new(nameof(AcceptBattleAnalyzer));
}
