/*
 * Wraps the hero and enemy models of a forecast so that one list type can hold both. The wrappers
 * store no values: a property reads the model at each access, and a wrapper reports no changes
 * itself. BattleAnalyzerViewModel therefore builds new wrappers when a model list changes.
 */
using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.ViewModel.BattleAnalyzer;

/// <summary>A hero or enemy in the forecast of a battle.</summary>
public interface IBattleAnalyzerCreatureViewModel : ISimpleNameViewModel, IRarityViewModel
{
    string AppearanceKey { get; }
    bool IsDead { get; }
}

/// <summary>
/// Health figures come through IHealthDeltaViewModel, which the enemy wrapper does not implement,
/// so code that holds the shared interface must test for it.
/// </summary>
public sealed class BattleAnalyzerHeroViewModel(IBattleAnalyzerHeroModel hero) : IBattleAnalyzerCreatureViewModel, IHealthDeltaViewModel
{
    public string AppearanceKey => hero.AppearanceKey;
    public string Name => hero.Name;
    public RarityEnum Rarity => hero.Rarity;
    public bool IsDead => hero.IsDead;
    public bool IsHero => true;
    public decimal CurrentHealth => hero.CurrentHealth;
    public decimal MaxHealth => hero.MaxHealth;
    public decimal Delta => hero.HealthDelta;
}

public sealed class BattleAnalyzerEnemyViewModel(IBattleAnalyzerEnemyModel enemy) : IBattleAnalyzerCreatureViewModel
{
    public string AppearanceKey => enemy.AppearanceKey;
    public string Name => enemy.Name;
    public RarityEnum Rarity => enemy.Rarity;
    public bool IsDead => enemy.IsDead;
    public bool IsHero => false;
}
