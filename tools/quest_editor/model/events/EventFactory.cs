/*
 * Builds the fixed events once, when the class is initialized, and the project's own events on
 * request. Built-in events take their ids from EventID and need no IUID, while Create draws new
 * ids from the given one. Both Load overloads end in the same check of name and ids.
 */
namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Provides the built-in events, and creates or loads the events of a project.</summary>
public static class EventFactory
{
    public static IEvent DialogueOptionSelected { get; } =
        LoadBuildin(EventID.DialogueOptionSelected, "dialogue_option_with_id_selected", EventTypeEnum.Action, idRequired: true);

    public static IEvent InteractiveReached { get; } =
        LoadBuildin(EventID.InteractiveReached, "interactive_with_id_reached", EventTypeEnum.Action, idRequired: true);

    public static IEvent QuestHasStage { get; } =
        LoadBuildin(EventID.QuestHasStage, "quest_with_id_has_stage", EventTypeEnum.Int, idRequired: true);

    public static IEvent RandomChecked { get; } =
        LoadBuildin(EventID.RandomChecked, "random_checked", EventTypeEnum.Action, idRequired: false);

    public static IEvent LocationReached { get; } =
        LoadBuildin(EventID.LocationEntered, "location_entered", EventTypeEnum.Action, idRequired: true);

    /// <summary>
    /// ProjectReader uses this event and BattleLost to replace the single battle event of old
    /// projects: a condition of type True becomes BattleWin, any other BattleLost.
    /// </summary>
    public static IEvent BattleWin { get; } = LoadBuildin(EventID.BattleWin, "battle_win", EventTypeEnum.Action, idRequired: false);

    public static IEvent BattleLost { get; } = LoadBuildin(EventID.BattleLost, "battle_lost", EventTypeEnum.Action, idRequired: false);

    /// <summary>
    /// Must stay below the events it lists. Static initializers run in textual order, so an event
    /// declared further down would still be null here.
    /// </summary>
    public static IReadOnlyList<IEvent> BuildinEvents { get; } =
        [DialogueOptionSelected, InteractiveReached, QuestHasStage, RandomChecked, LocationReached, BattleWin, BattleLost];

    public static IEvent Create(IUID uid, string name, EventTypeEnum eventType, bool idRequired)
    {
        ArgumentNullException.ThrowIfNull(uid);
        CheckName(name);
        return new Event(ElementIds.Create(uid), name, eventType, idRequired, buildin: false);
    }

    public static IEvent Load(IdInfo info, IUID? uid, string name, EventTypeEnum eventType, bool idRequired) =>
        Load(info, uid, name, eventType, idRequired, buildin: false);

    public static IEvent Load(IdInfo info, IUID? uid, string name, EventTypeEnum eventType, bool idRequired, bool buildin)
    {
        ArgumentNullException.ThrowIfNull(info);
        CheckName(name);
        // Without a uid, ids are used unchanged, but only if both are nonzero. In every other case
        // FindIds decides, and it requires a uid.
        return new Event(
            uid is null && info is { ID: not 0, LocalID: not 0 } ? info : FindIds(info, uid), name, eventType, idRequired, buildin);
    }

    /// <summary>
    /// Returns the ids for an event from a file. An event of an old project has no local id. If the game knows the event, it gets the one
    /// that the game uses, because the game raises events by local id.
    /// </summary>
    private static IdInfo FindIds(IdInfo info, IUID? uid)
    {
        ArgumentNullException.ThrowIfNull(uid);
        // Only a record without a local id is looked up. For example, if EventID lists ID 70 with
        // local id 12, a record with ID 70 and LocalID 0 is loaded with local id 12. If nothing
        // matches, 0 is passed on to ElementIds.Load.
        IdInfo? known = info.LocalID == 0 ? EventID.GetInfos().FirstOrDefault(known => known.ID == info.ID) : null;
        return ElementIds.Load((known ?? info).LocalID, info.ID, uid);
    }

    private static IEvent LoadBuildin(IdInfo info, string name, EventTypeEnum eventType, bool idRequired) =>
        Load(info, uid: null, name, eventType, idRequired, buildin: true);

    private static void CheckName(string name)
    {
        if (string.IsNullOrEmpty(name)) throw new ArgumentException("name is null or empty");
    }
}
