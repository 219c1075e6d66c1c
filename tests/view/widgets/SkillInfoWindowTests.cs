using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class SkillInfoWindowTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Every_skill_of_every_class_fits_its_window_with_and_without_formulas(string language)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().FillTavern(5));
        Stage stage = game.Stage;
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Get<IMainStateMachine>().Event(DowntownState.OpenBar);
        SkillInfoView window = stage.Views<SkillInfoView>().Single();

        foreach (IHero hero in game.Get<IHeroesContainer>().AllHeroes.DistinctBy(hero => hero.Role.Value))
        {
            game.Get<ITavernViewModel>().SetCurrentHero(hero);
            game.Get<ITavernViewModel>().ShowHeroInfo();
            for (int skill = 0; skill < hero.Skills.Value.Count; skill++)
            {
                game.Get<IHeroInfoViewModel>().ShowSkillInfo(skill);
                stage.RunFor(0.2);
                Assert.Empty(window.GetAllInChildren<FormulaInfo>());

                Press("more_info");
                Assert.NotEmpty(window.GetAllInChildren<FormulaInfo>());
                Assert.Equal([], window.GetAllInChildren<TextLabel>().Where(label => label.IsCut).Select(label => label.Text));
                if (skill == 0 && hero.Role.Value == CharacterRoleEnum.Healer) stage.Picture($"skill-{language}");

                Press("close");
                Assert.False(window.IsShown());
            }

            stage.Press(Key.Escape);
        }

        void Press(string key)
        {
            stage.Click(window.GetAllInChildren<TextLabel>().Single(label => label.Text == game.Get<ILocalization>().GetText(key)));
            stage.RunFor(0.2);
        }
    }
}
