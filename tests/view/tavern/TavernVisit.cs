using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.View.Tavern;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Tavern;

/// <summary>Opens the windows of the tavern with clicks.</summary>
internal static class TavernVisit
{
    extension(TestClient game)
    {
        public void EnterTavern()
        {
            game.Stage.Click(game.ScrollTo(BuildingType.Bar).ScreenPoint(0.3f, 0.4f));
            game.Stage.RunFor(0.5);
            Assert.IsType<BarState>(game.Place);
        }

        /// <summary>Opens the list of recruits, and waits until the buttons that request new ones are enabled.</summary>
        public void ShowRecruits()
        {
            game.EnterTavern();
            game.Stage.Tap("hire");
            game.Stage.RunFor(1);
            game.Advance(TimeSpan.FromSeconds(3));
        }

        /// <summary>Opens the window of this hero from the tavern's list.</summary>
        public HeroInfoView ShowHero(string name)
        {
            BarHeroItemView row = game.Shown<BarHeroItemView>().Single(row => row.CurrentHero.Name == name);
            row.GetInParents<ScrollView>()!.Reveal(row.RectTransform);
            game.Stage.RunFrames(2);
            game.Stage.Click(row);
            game.Stage.RunFor(0.2);
            return game.Stage.Views<HeroInfoView>().Single();
        }

        /// <summary>Closes the introduction of the hired hero.</summary>
        public void CloseIntroduction()
        {
            game.Stage.RunFor(0.5);
            game.Stage.Click(game.Shown<HiredHeroView>().Single());
            game.Stage.RunFor(0.5);
        }

        public void SetLanguage(string language)
        {
            game.Get<ISettingsModel>().SetLanguage(language);
            game.Stage.RunFrames(2);
        }

        /// <summary>Returns the visible views of this type, from top to bottom.</summary>
        public T[] Shown<T>() where T : Component =>
            [.. game.Stage.Views<T>().Where(view => view.IsShown()).OrderByDescending(view => view.Transform.Position.Y)];
    }
}
