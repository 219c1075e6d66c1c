namespace Brassfold.Cinderlot.Tests.Rules.Places;

/// <summary>Creates small maps from text.</summary>
/// <remarks>
/// C is the car, R the recall chip (where expeditions end), # a wall, M a monster, Q an impassable quest object and q a passable one. A
/// digit is a cell with that threat level. Cells next to each other in a row or column are neighbours.
/// </remarks>
internal static class Sketch
{
    public const string Location = "location_greatplains";
    public const int StepCost = 2;
    public const int Fuel = 16;

    public static readonly string[] Plain =
    [
        "C.q...R",
        ".#.....",
        "Q......",
        "....M..",
        ".......",
    ];

    public static MapInfo Draw(string[] rows, string squad = "squad")
    {
        (Int2 At, char Sign)[] cells = [.. rows.SelectMany((row, y) => row.Select((sign, x) => (new Int2(x, y), sign)))];
        var matrix = new int[rows[0].Length, rows.Length];
        foreach ((Int2 at, char sign) in cells)
            matrix[at.x, at.y] = sign == '#' ? 0 : char.IsDigit(sign) ? sign - '0' : (int)ThreatLevelEnum.Empty;

        var map = new MapInfo(Location, Fuel, 0, StepCost, Where('C').FirstOrDefault(), Where('R').FirstOrDefault(), matrix);
        map.Monsters.AddRange(Where('M').Select(at => new MonsterChip(squad, isHidden: true, ThreatLevelEnum.Low, at)));
        map.Quests.AddRange(Where('Q').Select(at => new QuestChip("rock", "", isHidden: true, impassible: true, at, spawnerID: 1)));
        map.Quests.AddRange(Where('q').Select(at => new QuestChip("sign", "", isHidden: true, impassible: false, at, spawnerID: 2)));
        return map;

        IEnumerable<Int2> Where(char sign) => cells.Where(cell => cell.Sign == sign).Select(cell => cell.At);
    }

    /// <summary>Creates a path from text such as "1,0 2,0".</summary>
    public static Msg.PathData Path(string cells) => new(
        from cell in cells.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let parts = cell.Split(',')
        select new Msg.Int2Response(int.Parse(parts[0]), int.Parse(parts[1])));
}
