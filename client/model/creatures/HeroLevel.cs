using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Creatures.Hero;

/// <summary>How far a hero has come and what his next step costs, as the server tells it.</summary>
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
