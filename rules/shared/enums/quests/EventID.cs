using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>
/// The two IDs of an element in a quest file. The game uses the local one. The other one comes from old files without local IDs, and is 0
/// for newer elements.
/// </summary>
public sealed record IdInfo(ushort LocalID, int ID);

/// <summary>The predefined events and values to which the conditions of quests can refer, with their IDs in the quest file.</summary>
public static class EventID
{
    private static readonly OrderedDictionary<IdInfo, string> Names = [];

    public static IdInfo QuestActivated { get; } = Declare(11, 1731);
    public static IdInfo DialogueOptionSelected { get; } = Declare(1, 100000);
    public static IdInfo InteractiveReached { get; } = Declare(2, 100001);
    public static IdInfo QuestHasStage { get; } = Declare(4, 100003);
    public static IdInfo RandomChecked { get; } = Declare(5, 100004);
    public static IdInfo DowntownEntered { get; } = Declare(10, 828);
    public static IdInfo LocationEntered { get; } = Declare(6, 100005);
    public static IdInfo BattleEnded { get; } = Declare(3, 100002);
    public static IdInfo BattleWin { get; } = Declare(7, 100006);
    public static IdInfo BattleLost { get; } = Declare(8, 100007);
    public static IdInfo PlayerHasItem { get; } = Declare(12, 1800);
    public static IdInfo MercenaryStatReq { get; } = Declare(13, 1944);
    public static IdInfo SquadPowerCheck { get; } = Declare(14, 2566);
    public static IdInfo CharactersMatchRarity { get; } = Declare(9, 1906);

    public static IEnumerable<IdInfo> GetInfos() => Names.Keys;

    /// <summary>Returns the name of the event with this local ID. For an unknown event, returns a text with its number.</summary>
    public static string NameOf(ushort localID) => Names.FirstOrDefault(pair => pair.Key.LocalID == localID).Value ?? $"event {localID}";

    private static IdInfo Declare(ushort localID, int id, [CallerMemberName] string name = "")
    {
        var info = new IdInfo(localID, id);
        Names.Add(info, name);
        return info;
    }
}
