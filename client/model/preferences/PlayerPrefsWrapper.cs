using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Quests;
using Zelkor.ZelkorLib.Data;
using static Brassfold.Common.Model.OxmirePlayerPrefs;
using Account = Brassfold.Common.PlayerPrefsWrapper;

namespace Brassfold.Cinderlot.Model;

/// <summary>Stores the game's preferences on this device, such as squads, tactics and explored maps. Times are in ticks.</summary>
public static class PlayerPrefsWrapper
{
    /// <summary>The ID that is returned for an empty slot of a squad.</summary>
    public const ulong NoHero = ulong.MaxValue;

    private const string DevicePlayerKey = "device_player";

    private static readonly SquadKeys Expedition = new("CurrentSquad ", "null", "HeroesInCarCount");
    private static readonly SquadKeys Arena = new("CurrentSquadArena ", "nullArena", "HeroesInArenaCount");

    // Each running game has its own preferences and therefore its own listener.
    private static readonly ConditionalWeakTable<Stage, Action?> ClearListeners = [];

    /// <summary>
    /// The player to whom the preferences belong, or 0 if there is none. Negative if this player was lost and a new one has his ID.
    /// </summary>
    public static long DevicePlayerId => Account.GetObject(DevicePlayerKey, 0L);

    public static Action? OnClearPlayerPrefsExceptCredentials
    {
        get => ClearListeners.TryGetValue(Stage.Current, out Action? listener) ? listener : null;
        set => ClearListeners.AddOrUpdate(Stage.Current, value);
    }

    public static void SaveSquadExpedition(IReadOnlyList<IHero?> heroes) => SaveSquad(Expedition, heroes);

    public static List<ulong> TakeSquadExpedition() => TakeSquad(Expedition);

    public static void SaveSquadArena(IReadOnlyList<IHero?> heroes) => SaveSquad(Arena, heroes);

    public static List<ulong> TakeSquadArena() => TakeSquad(Arena);

    public static void SaveTactics(string tactics) => Flushed(() => SetString("Tactics", tactics));

    public static string GetTactics() => GetString("Tactics");

    public static void SetNewNotifications(string value) => Flushed(() => SetString("new_notification", value));

    public static string GetNewNotifications() => GetString("new_notification");

    /// <summary>
    /// Saves the explored part of a map. Several players may share a device, so the data of another player are kept under a separate key.
    /// </summary>
    public static void SaveMapFog(string key, float[,] data) => Flushed(() =>
    {
        long player = Account.Credentials.Id;
        long owner = GetMapOwner(key);
        if (owner != 0 && owner != player) SetString(GetOtherPlayersMapKey(key, owner), GetString("map-fog-" + key));

        Account.SetObject(
            "map-fog-" + key,
            Enumerable.Range(0, data.GetLength(0)).Select(x => Enumerable.Range(0, data.GetLength(1)).Select(y => data[x, y])));
        Account.SetObject($"map-fog-{key}-player", player);
    });

    /// <summary>
    /// Returns the part of a map that this player has explored. If nothing was saved or the size of the map has changed, returns <paramref
    /// name="def"/>.
    /// </summary>
    public static float[,] GetMapFog(string key, float[,] def)
    {
        long player = Account.Credentials.Id;
        int columns = def.GetLength(0);
        int rows = def.GetLength(1);
        float[][] stored = ReadMapFog(GetMapOwner(key) == player ? "map-fog-" + key : GetOtherPlayersMapKey(key, player));
        if (stored.Length != columns || !Array.TrueForAll(stored, column => column?.Length == rows)) return def;

        float[,] fog = new float[columns, rows];
        for (int x = 0; x < columns; x++)
            for (int y = 0; y < rows; y++)
                fog[x, y] = stored[x][y];
        return fog;
    }

    public static void SetCellBackground(CellBackground? value) => Flushed(() => Account.SetObject("cell_background", value));

    public static CellBackground? GetCellBackground() => Account.GetObject<CellBackground?>("cell_background", null);

    public static void SetLastLoginTime(long ticks) => Account.SetObject("LastLoginTime", ticks);

    public static long GetLastLoginTime() => Account.GetObject("LastLoginTime", 0L);

    public static void SetFavoriteQuest(int id) => SetInt("FavoriteQuest", id);

    public static int GetFavoriteQuest() => GetInt("FavoriteQuest", -1);

    public static void SetLastDialogue(DialogueLine[] lines) => Account.SetObject("last_talk", lines);

    public static DialogueLine[] GetLastDialogue() => Account.GetObject<DialogueLine[]>("last_talk", []);

    public static void SetLastFilm(string name) => Flushed(() => SetString("last_film", name));

    public static string GetLastFilm() => GetString("last_film");

    public static void SetFactionVisible(string faction, bool visible) => SetBool("Faction" + faction, visible);

    public static bool GetFactionVisible(string faction) => GetBool("Faction" + faction);

    public static void SetDowntownScrollRectPosition(float value) => SetFloat("downtown_scrollrect_position", value);

    public static float GetDowntownScrollRectPosition() => GetFloat("downtown_scrollrect_position");

    public static void SetArenaLastGameTime(long ticks) => Account.SetObject("arena_last_game_time", ticks);

    public static long GetArenaLastGameTime() => Account.GetObject("arena_last_game_time", 0L);

    public static void SetArenaDailyMathesPlayed(int value) => Flushed(() => SetInt("arena_daily_mathes_player", value));

    public static int GetArenaDailyMathesPlayed() => GetInt("arena_daily_mathes_player");

    /// <summary>Returns true only for the first call on a new device or after the preferences were cleared.</summary>
    public static bool CheckFirstTimeDeviceLaunch()
    {
        if (!GetBool("device_first_launch", true)) return false;

        Flushed(() => SetBool("device_first_launch", false));
        return true;
    }

    public static void GetRateUsInfo(out bool rateUsPressed, out int times, out long lastTime)
    {
        rateUsPressed = GetBool("rate_us_pressed");
        times = GetInt("rate_us_times");
        lastTime = Account.GetObject("last_rate_us_time", 0L);
    }

    public static void SetRateUsInfo(bool rateUsPressed, int times, long lastTime)
    {
        SetBool("rate_us_pressed", rateUsPressed);
        SetInt("rate_us_times", times);
        Account.SetObject("last_rate_us_time", lastTime);
    }

    public static long GetSpecialOfferShowTime() => Account.GetObject("special_offer_show_time", 0L);

    public static void SetSpecialOfferShowTime(long lastTime) => Account.SetObject("special_offer_show_time", lastTime);

    /// <summary>
    /// Assigns the preferences to a player. If the device was used by another player before, his tactics and markers are stored until he
    /// returns, and his squads, quest settings and known factions are removed.
    /// </summary>
    /// <param name="playerId">The player who has logged in.</param>
    /// <param name="isNew">Whether this is the player's first login.</param>
    /// <param name="factions">The keys of all factions.</param>
    /// <returns>Whether the preferences belonged to another player before.</returns>
    public static bool ClaimFor(long playerId, bool isNew, IEnumerable<string> factions)
    {
        if (isNew) DisownLostPlayer(playerId);
        long owner = DevicePlayerId;
        if (owner == playerId) return false;

        Flushed(() => Account.SetObject(DevicePlayerKey, playerId));
        if (owner == 0) return false; // the preferences have not been assigned to a player before

        // The client cannot get tactics and markers back from the server, so they are kept on the device until their player returns.
        SetString($"Tactics_{owner}", GetTactics());
        SaveTactics(GetString($"Tactics_{playerId}"));
        SetString($"new_notification_{owner}", GetNewNotifications());
        SetNewNotifications(GetString($"new_notification_{playerId}"));
        SaveSquad(Expedition, []);
        SaveSquad(Arena, []);
        SetFavoriteQuest(-1);
        SetLastDialogue([]);
        foreach (string faction in factions) SetFactionVisible(faction, false);
        OnClearPlayerPrefsExceptCredentials?.Invoke();
        return true;
    }

    public static void ClearPlayerPrefsExceptCredentials()
    {
        Credentials credentials = Account.Credentials;
        DeleteAll();
        Flushed(() => Account.Credentials = credentials);
        OnClearPlayerPrefsExceptCredentials?.Invoke();
    }

    /// <summary>
    /// Assigns the data of an earlier player with this ID to another ID. If the server's records were lost or replaced by a backup, a new
    /// player can get the ID of a lost one.
    /// </summary>
    public static void DisownLostPlayer(long playerId) => Flushed(() =>
    {
        string[] maps = [.. Stage.Current.Preferences.Keys.Where(key => key.StartsWith("map-fog-", StringComparison.Ordinal))];
        foreach (string owner in maps.Where(key => key.EndsWith("-player", StringComparison.Ordinal)).Append(DevicePlayerKey))
            if (Account.GetObject(owner, 0L) == playerId) Account.SetObject(owner, -playerId);

        // If another player has used the device since, the data are stored under keys with the ID.
        IEnumerable<string> storedMaps = maps.Where(key => key.EndsWith($"-player-{playerId}", StringComparison.Ordinal));
        foreach (string stored in storedMaps.Concat([$"Tactics_{playerId}", $"new_notification_{playerId}"])) DeleteKey(stored);
    });

    private static long GetMapOwner(string key) => Account.GetObject($"map-fog-{key}-player", 0L);

    private static string GetOtherPlayersMapKey(string key, long player) => $"map-fog-{key}-player-{player}";

    private static float[][] ReadMapFog(string key)
    {
        try
        {
            return Account.GetObject<float[][]>(key, []);
        }
        catch (JsonException)
        {
            return [];
        }
    }

    private static void SaveSquad(SquadKeys keys, IReadOnlyList<IHero?> heroes)
    {
        foreach ((int slot, IHero? hero) in heroes.Index())
            SetString(keys.SlotPrefix + slot, hero?.Id.ToString(CultureInfo.InvariantCulture) ?? keys.EmptySlot);
        Flushed(() => SetInt(keys.Count, heroes.Count));
    }

    private static List<ulong> TakeSquad(SquadKeys keys) =>
    [
        .. from slot in Enumerable.Range(0, GetInt(keys.Count))
           let id = GetString(keys.SlotPrefix + slot, keys.EmptySlot)
           select id == keys.EmptySlot ? NoHero : ulong.Parse(id, CultureInfo.InvariantCulture),
    ];

    private static void Flushed(Action write)
    {
        write();
        Save();
    }

    private sealed record SquadKeys(string SlotPrefix, string EmptySlot, string Count);
}
