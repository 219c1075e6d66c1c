using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.Battle;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class SkillTooltipTests : BattleScreen
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_tooltip_of_a_skill_shows_its_whole_text_and_covers_no_health_bars_or_skill_icons(string language)
    {
        Game.Get<ISettingsModel>().SetLanguage(language);
        Field.Attack("squad_chief_bucketjaw");
        Assert.True(NextTurn());
        SkillView button = Shown<SkillView>()[0];
        float lowestHealth = Shown<BattleHeroCardView>().SelectMany(card => card.GetAllInChildren<HealthView>())
            .Min(health => health.RectTransform.WorldRect.Min.Y);

        foreach (Skill skill in Game.Get<IHeroesContainer>().AllHeroes.SelectMany(hero => hero.Skills.Value).DistinctBy(skill => skill.Key))
        {
            var chosen = Substitute.For<ISkillViewModel>();
            chosen.Skill.Returns(skill);
            chosen.HoldIsInteractive.Returns(new ModelItem<bool>(true));
            chosen.IsHighlited.Returns(new ModelItem<bool>(true));
            button.Setup(chosen);
            Stage.Input.MovePointer(default);
            Stage.Input.MovePointer(button.RectTransform.ScreenPoint(0.5f, 0.5f));
            Stage.RunFor(0.6);

            TextLabel hint = Stage.Labels().Single(label => label.Text == button.Get<Tooltip>()!.Text);
            Rect plate = ((RectTransform)hint.Transform.Parent!).WorldRect;
            Assert.Equal((false, hint.FontSize), (hint.IsCut, hint.FittedFontSize));
            Assert.InRange(plate.Max.Y, button.RectTransform.WorldRect.Max.Y, lowestHealth);
        }

        Stage.Picture($"battle-hint-{language}");
    }

    [Fact]
    public void The_tooltip_of_a_skill_disappears_after_a_click()
    {
        Field.Attack("squad_chief_bucketjaw");
        Assert.True(NextTurn());
        SkillView button = Shown<SkillView>().First(skill => skill.CurrentSkill.NeedsTarget);
        string hint = button.Get<Tooltip>()!.Text;

        Stage.Input.MovePointer(button.ScreenPoint());
        Stage.RunFor(0.6);
        Assert.Contains(hint, Stage.Texts());

        Press(button);
        Stage.RunFor(1);
        Assert.DoesNotContain(hint, Stage.Texts());
    }
}
