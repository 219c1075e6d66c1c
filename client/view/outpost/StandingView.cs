using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost;

/// <summary>Shows a level of fame or of a relationship, the progress to the next level, and the bonuses for mission rewards.</summary>
public sealed class StandingView : BaseBindableBehaviour
{
    private TextLabel nameLabel = null!;
    private TextLabel levelLabel = null!;
    private TextLabel pointsText = null!;
    private TextLabel bonusLabel = null!;
    private TextLabel bonuses = null!;
    private Image fillToNextLevel = null!;

    public Sprite Fill
    {
        set => fillToNextLevel.Sprite = value;
    }

    public void Initialize(LevelContainerWithBonuses level, string nameKey, string levelKey)
    {
        BindText(nameLabel, nameKey);
        BindText(bonusLabel, "jobsboard_faction_mission_bonus");
        BindLocalized(Refresh);
        level.OnLevelChange += Refresh;
        OnUnbind(() => level.OnLevelChange -= Refresh);

        void Refresh()
        {
            bool isHighest = level.PointsToNextLevel == -1;
            levelLabel.Text = $"{Localization.GetText(levelKey)} {$"{level.Level}".Color(UIColors.White)}";
            pointsText.Text = isHighest ? Localization.GetText("jobsboard_faction_level_max") : $"{level.Points}/{level.PointsToNextLevel}";
            fillToNextLevel.FillAmount = isHighest ? 1 : (float)level.Points / level.PointsToNextLevel;
            bonuses.Text = string.Join("   ", level.Bonuses.Select(bonus => $"{Helper.GetTextSprite(bonus.Currency)} +{bonus.Value}%"));
        }
    }
}
