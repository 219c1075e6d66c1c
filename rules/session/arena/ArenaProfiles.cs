using Brassfold.Cinderlot.Lib.Common.V1;
using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Backend;
using ProfileRecord = Brassfold.Cinderlot.Lib.PublicProfile.V3.PvpProfile;

namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Writes and reads the public profile by which the players of the arena find and rank each other.</summary>
public static class ArenaProfiles
{
    public const int ProfileType = 0;
    public const int SaveVersion = 3;

    public static int Index(this IPlayerPublicProfile profile, PvpProfileIndex index) => profile.Index.ReadOnlyIndexInt[(int)index];

    /// <summary>A creature as others will meet it, with those rules of its tactic that can be played.</summary>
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

    /// <summary>The squad behind a profile, without heroes whose skills are gone; null when it cannot be built.</summary>
    public static PvpProfile? GetPvpProfile(IPlayerPublicProfile profile, IStuff stuff)
    {
        if (Read(profile) is not { } record) return null;

        try
        {
            Enemy[] heroes =
                [.. record.Heroes.Where(hero => SkillFactory.Validate(hero.Skills, stuff)).Select(hero => new Enemy(hero, stuff))];
            return new PvpProfile(heroes, profile.PlayerId, profile.Index(PvpProfileIndex.Elo), record.Nickname);
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException or KeyNotFoundException)
        {
            return null;
        }
    }

    /// <summary>The stored record; null when there is none or it is damaged, which must not fail another player's request.</summary>
    public static ProfileRecord? Read(IPlayerPublicProfile profile) => Read<ProfileRecord>(profile);

    /// <summary>Takes the player's standing from his own profile into a new arena.</summary>
    public static void Restore(Arena arena, IPlayerPublicProfile profile)
    {
        arena.Elo = profile.Index(PvpProfileIndex.Elo);
        arena.Calibration.Done = profile.Index(PvpProfileIndex.Calibrated) == 1;

        // A clock that was years ahead costs him the next reward, which he had from it, but no later one.
        arena.Calibration.SeasonNumber = Math.Min(profile.Index(PvpProfileIndex.Season), arena.CurrentSeason + 1);

        // The oldest schema reads these three fields of every version. A damaged record must not keep its owner out of his town.
        if (Read<PublicProfile.V1.PvpProfile>(profile) is not { } record) return;

        arena.WinStrike = record.WinStrike;
        arena.Calibration.WinsAmount = record.CalibrationWinsAmount;
        if (arena.Leagues.Has(record.HighestSeasonLeague)) arena.HighestSeasonLeague = record.HighestSeasonLeague;
    }

    /// <summary>Publishes the player's standing and the squad that defends it.</summary>
    public static async Task UpdatePvpPublicProfile(IPlayer player, Arena arena, IReadOnlyList<ArenaEnemy> heroes)
    {
        await player.UpdatePublicProfileAsync(Describe(player, arena, heroes));
        arena.Dirty = false;
    }

    /// <summary>Saves the player with his standing, which the record does not hold.</summary>
    /// <param name="player">Whose record is ready to be saved.</param>
    /// <param name="arena">His standing.</param>
    /// <param name="heroes">Who defends it from now on; null for the squad that does so already.</param>
    public static async Task SaveWithStandingAsync(IPlayer player, Arena arena, IReadOnlyList<ArenaEnemy>? heroes)
    {
        // Who has never fought has nothing to publish.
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

        // In the order of PvpProfileIndex. The season is the one that he was last reset for, not the clock's: a battle that ends
        // just after the boundary must not mark the new season as begun, or its reward and reset would never come.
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
