using Brassfold.Cinderlot.Lib.Common.V1;
using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Backend;
using ProfileRecord = Brassfold.Cinderlot.Lib.PublicProfile.V3.PvpProfile;

namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Reads and writes the public profiles, which the arena uses to find opponents and to rank players.</summary>
public static class ArenaProfiles
{
    public const int ProfileType = 0;
    public const int SaveVersion = 3;

    public static int Index(this IPlayerPublicProfile profile, PvpProfileIndex index) => profile.Index.ReadOnlyIndexInt[(int)index];

    /// <summary>
    /// Describes an arena fighter for a public profile or for the record of a running battle, with the tactic rules that it can use.
    /// </summary>
    public static ArenaEnemy GetHero(Creature creature, IEnumerable<CellBehavior> tactic) => new()
    {
        Id = creature.Id,
        Key = creature.Key,
        ClassKey = creature.Class,
        Name = creature.Name,
        Role = (int)creature.Role,
        ApperanceKey = creature.AppearanceKey,
        Rarity = (int)creature.Rarity,
        Power = creature.PowerValue,
        Skills = { creature.Skills.Select(skill => skill.Key) },
        Stats = { LightItems.Store(creature.Stats) },
        Items = { LightItems.Describe(creature) },
        Cells = { tactic.Where(rule => Tactics.IsPlayable(rule, creature)).Select(Tactics.Store) },
    };

    /// <summary>
    /// Creates the squad of a profile, without heroes whose skills no longer exist. Returns null if the squad cannot be created.
    /// </summary>
    public static PvpProfile? GetPvpProfile(IPlayerPublicProfile profile, IStuff stuff)
    {
        if (Read(profile) is not { } record) return null;

        try
        {
            Enemy[] heroes =
            [
                .. record.Heroes.Where(hero => hero.Skills.Count > 0 && SkillFactory.Validate(hero.Skills, stuff))
                    .Select(hero => new Enemy(hero, stuff)),
            ];
            return new PvpProfile(heroes, profile.PlayerId, profile.Index(PvpProfileIndex.Elo), record.Nickname);
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException or KeyNotFoundException)
        {
            return null;
        }
    }

    /// <summary>
    /// Reads the record in a public profile. Returns null if the record is missing or damaged, so that one damaged profile does not break
    /// the requests of other players.
    /// </summary>
    public static ProfileRecord? Read(IPlayerPublicProfile profile) => Read<ProfileRecord>(profile);

    /// <summary>Restores the player's rating, calibration, win streak and highest league of the season from his public profile.</summary>
    public static void Restore(Arena arena, IPlayerPublicProfile profile)
    {
        arena.Elo = profile.Index(PvpProfileIndex.Elo);
        arena.Calibration.Done = profile.Index(PvpProfileIndex.Calibrated) == 1;

        // If an update has made the seasons longer, or if the host's clock was years ahead, the profile contains a season in the distant
        // future. The player's season then ends now. Otherwise, he would get no season reward until then.
        arena.Calibration.SeasonNumber = profile.Index(PvpProfileIndex.Season);
        if (arena.Calibration.SeasonNumber > arena.CurrentSeason + 1) arena.Calibration.SeasonNumber = 0;

        // Reads the stored record as version 1, because all versions contain the fields that are needed here. If the record is damaged,
        // these fields keep their default values, so that the player can still log in.
        if (Read<PublicProfile.V1.PvpProfile>(profile) is not { } record) return;

        arena.WinStrike = record.WinStrike;
        arena.Calibration.WinsAmount = record.CalibrationWinsAmount;
        if (arena.Leagues.Has(record.HighestSeasonLeague)) arena.HighestSeasonLeague = record.HighestSeasonLeague;
        else if (arena.Calibration.Done) arena.HighestSeasonLeague = arena.Leagues.CommonFor(arena.Elo).Key;
    }

    /// <summary>Publishes the player's rating and defending squad.</summary>
    public static async Task UpdatePvpPublicProfile(IPlayer player, Arena arena, IReadOnlyList<ArenaEnemy> heroes)
    {
        await player.UpdatePublicProfileAsync(Describe(player, arena, heroes));
        arena.Dirty = false;
    }

    /// <summary>Saves the player together with the arena rating, which the player's record does not contain.</summary>
    /// <param name="player">The player. His record must already be up to date.</param>
    /// <param name="arena">Contains the player's rating.</param>
    /// <param name="heroes">The new defending squad, or null to keep the current one.</param>
    public static async Task SaveWithProfileAsync(IPlayer player, Arena arena, IReadOnlyList<ArenaEnemy>? heroes)
    {
        // A player without a profile has never fought in the arena, so only his record is saved.
        if (heroes is null && player.PublicProfiles.TryGetValue(ProfileType, out IPlayerPublicProfile? profile))
            heroes = Read(profile)?.Heroes ?? [];

        await (heroes is null ? player.SaveAsync() : player.SaveAsync(Describe(player, arena, heroes)));
        arena.Dirty = false;
    }

    private static PlayerPublicProfileChange<ProfileRecord> Describe(IPlayer player, Arena arena, IReadOnlyList<ArenaEnemy> heroes)
    {
        var record = new ProfileRecord
        {
            Heroes = { heroes },
            Nickname = player.Nickname,
            HighestSeasonLeague = arena.HighestSeasonLeague,
            CalibrationWinsAmount = arena.Calibration.WinsAmount,
            WinStrike = arena.WinStrike,
        };

        // The index of the profile contains the values in the order of PvpProfileIndex. Its season is that of the player's last reset, not
        // the current one. Otherwise, a battle that ends just after the end of a season could prevent the player's reward and reset.
        var change = new PlayerPublicProfileChange<ProfileRecord>(ProfileType, record);
        change.Index.IndexInt.AddRange(
        [
            SaveVersion, arena.Calibration.SeasonNumber, arena.Elo, arena.Calibration.Done ? 1 : 0, unchecked((int)player.Id),
            (int)heroes.Sum(hero => (decimal)hero.Power),
        ]);
        return change;
    }

    private static T? Read<T>(IPlayerPublicProfile profile) where T : class, IMessage, new()
    {
        try
        {
            return profile.IsDataEmpty ? null : profile.ReadObjectData<T>();
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }
}
