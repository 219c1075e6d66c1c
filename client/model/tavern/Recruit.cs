using System.Globalization;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;
using BuffStatsProvidersHolder = Brassfold.Cinderlot.Model.Shared.Battle.BuffStatsProvidersHolder;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface IRecruit : INewNotificationEntity
{
    ulong Id { get; }
    string ClassKey { get; }
    string AppearanceKey { get; }
    RarityEnum Rarity { get; }
    string Name { get; }
    CharacterRoleEnum Role { get; }

    /// <summary>The stats of the hero if every random value is the lowest possible.</summary>
    ICreatureStatsSum CreatureMin { get; }

    /// <summary>The stats of the hero if every random value is the highest possible.</summary>
    ICreatureStatsSum CreatureMax { get; }

    IReadOnlyList<IReadOnlyStatInterval> Stats { get; }
    IReadOnlyDictionary<StatType, decimal> StatChances { get; }
    decimal PowerMin { get; }
    decimal PowerMax { get; }
    IReadOnlyList<Skill> Skills { get; }
    IPrice HirePriceSoft { get; }
    IPrice HirePriceHard { get; }
}

/// <summary>A hero that the player can hire in the tavern. His stats are ranges until he is hired.</summary>
public sealed class Recruit : IRecruit
{
    public Recruit(
        ulong id, string classKey, string appearanceKey, RarityEnum rarity, string name, CharacterRoleEnum role,
        IEnumerable<(StatType Type, decimal Min, decimal Max)> stats, ICreatureConstants constants)
    {
        if (string.IsNullOrEmpty(classKey)) throw new ArgumentException("Argument is null or empty", nameof(classKey));
        if (string.IsNullOrEmpty(appearanceKey)) throw new ArgumentException("Argument is null or empty", nameof(appearanceKey));
        if (rarity == RarityEnum.None) throw new ArgumentException($"{rarity} is not rarity actually", nameof(rarity));
        if (string.IsNullOrEmpty(name)) throw new ArgumentException("Arument is null or empty", nameof(name));
        if (role == CharacterRoleEnum.None) throw new ArgumentException($"{role} is not character role actually", nameof(role));

        Id = id;
        ClassKey = classKey;
        AppearanceKey = appearanceKey;
        Rarity = rarity;
        Name = name;
        Role = role;
        Stats = [.. stats.Select(stat => new StatInterval(stat.Type, Shared.Stats.StatFactory.StatsGroup[stat.Type], stat.Min, stat.Max))];
        CreatureMin = SumUp(range => range.Min.Value, constants);
        CreatureMax = SumUp(range => range.Max.Value, constants);
    }

    public ulong Id { get; }
    public string ClassKey { get; }
    public string AppearanceKey { get; }
    public RarityEnum Rarity { get; }
    public string Name { get; }
    public CharacterRoleEnum Role { get; }
    public ICreatureStatsSum CreatureMin { get; }
    public ICreatureStatsSum CreatureMax { get; }
    public IReadOnlyList<IReadOnlyStatInterval> Stats { get; }
    public required IReadOnlyDictionary<StatType, decimal> StatChances { get; init; }
    public required decimal PowerMin { get; init; }
    public required decimal PowerMax { get; init; }
    public required IReadOnlyList<Skill> Skills { get; init; }
    public required IPrice HirePriceSoft { get; init; }
    public required IPrice HirePriceHard { get; init; }
    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.Recruit;
    public string EntityKey => Id.ToString(CultureInfo.InvariantCulture);

    private CreatureStatsSum SumUp(Func<IReadOnlyStatInterval, decimal> roll, ICreatureConstants constants)
    {
        ModelItemDictionary<StatType, IStat> rolled = [];
        foreach (IReadOnlyStatInterval range in Stats) rolled.Add(range.Type, StatFactory.Create(range.Type, roll(range)));
        return new(new CreatureStatsProvider(rolled), new BuffStatsProvidersHolder(), constants, new StatFactory(), bonusHitChance: 0);
    }
}
