using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>The level of a hero and the price of his next level, as the server has sent them.</summary>
public sealed record HeroLevel(
    int Level, int LevelWithoutMasterLevelClasses, bool IsMaxLevel, bool MasterLevelUpgradeRequired, IPrice? NextLevelUpCost)
{
    public void ApplyTo(Hero hero)
    {
        hero.LevelWithoutMasterLevelClassesValue = LevelWithoutMasterLevelClasses;
        hero.LevelValue = Level;
        hero.IsMaxLevelValue = IsMaxLevel;
        hero.MasterLevelUpgradeRequiredValue = MasterLevelUpgradeRequired;
        hero.UpgradePriceValue = NextLevelUpCost;
    }
}
