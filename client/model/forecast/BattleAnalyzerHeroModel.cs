/*
 * Pairs a hero with its predicted health, reading everything live from the hero except the
 * predicted change, which is fixed at construction.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model.BattleAnalyzer;

public interface IBattleAnalyzerHeroModel
{
    string AppearanceKey { get; }
    string Name { get; }
    RarityEnum Rarity { get; }
    decimal MaxHealth { get; }
    decimal CurrentHealth { get; }
    decimal HealthDelta { get; }
    bool IsDead { get; }
}

/// <summary>Contains the forecast for one hero.</summary>
public sealed class BattleAnalyzerHeroModel(IHero hero, decimal predictedHealth) : IBattleAnalyzerHeroModel
{
    public string AppearanceKey => hero.AppearanceKey;
    public string Name => hero.Name;
    public RarityEnum Rarity => hero.Rarity;
    public decimal MaxHealth => hero.CreatureStatsSum.Health.Value.Value;
    public decimal CurrentHealth => hero.Health.Value;
    public decimal HealthDelta { get; } = predictedHealth - hero.Health.Value;
    /// <summary>
    /// With 50 health and a prediction of 10, HealthDelta is -40 and the hero survives with 10; a
    /// prediction of 0 counts as dead.
    /// </summary>
    public bool IsDead => CurrentHealth + HealthDelta <= 0;
}
