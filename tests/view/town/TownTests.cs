using System.Numerics;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Downtown;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Cinderlot.Engine.Animation;

namespace Cinderlot.Client.View.Tests.Town;

public sealed class TownTests
{
    [Fact]
    public void A_new_player_starts_in_the_town_with_the_first_dialogue()
    {
        using TestClient game = TestClient.Watch(world: TestWorld.Town);

        game.RunUntil<QuestDialogueState>();
        game.Stage.Picture("town-new-player");

        Assert.IsType<DowntownState>(game.Place);
        Assert.Equal(Enum.GetValues<BuildingType>(), game.Stage.Views<BuildingView>().Select(view => view.Type).Order());
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Every_building_in_the_town_opens_a_window_and_is_no_longer_marked_as_new_after_the_first_visit(string language)
    {
        using TestClient game = TownVisit.Enter();
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Stage.Picture($"town-{language}");

        foreach (BuildingType type in Enum.GetValues<BuildingType>())
        {
            BuildingSigns labels = game.ScrollTo(type).GetInChildren<BuildingSigns>()!;
            Assert.Contains("!", labels.Words());

            game.Stage.Click(labels.NameText);
            game.Stage.Picture($"town-{type}-{language}");
            Assert.Single(game.ShownWindows());

            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.2);
            game.Settle();
            Assert.IsType<DowntownEntryState>(game.Window);
            Assert.DoesNotContain("!", labels.Words());
        }

        game.ScrollTo(BuildingType.Warehouse);
        game.Stage.Picture($"town-east-{language}");
    }

    [Fact]
    public void An_unlocked_building_opens_only_if_the_player_clicks_on_its_walls_and_not_on_the_sky_beside_it()
    {
        using TestClient game = TownVisit.Enter();
        BuildingView tavern = game.ScrollTo(BuildingType.Bar);
        Vector2 wall = tavern.ScreenPoint(0.3f, 0.4f);
        Vector2 sky = tavern.ScreenPoint(0.02f, 0.98f);

        game.Get<IDowntownModelInternal>().SetBuildingLocked(BuildingType.Bar, true);
        game.Stage.Click(wall);
        game.Stage.Picture("town-locked");
        Assert.IsType<DowntownState>(game.Place);
        Assert.Empty(tavern.Words());
        Assert.Equal(0, tavern.GetAllInChildren<ParticleSystem>(includeInactive: true).Single().Count);

        game.Get<IDowntownModelInternal>().SetBuildingLocked(BuildingType.Bar, false);
        game.Stage.Click(sky);
        Assert.IsType<DowntownState>(game.Place);

        tavern.OnPointerDown(null);
        game.Stage.Picture("town-pressed");
        game.Stage.Click(wall);
        Assert.IsType<BarState>(game.Place);
    }

    [Theory]
    [InlineData(BuildingType.Expedition, 0.447f, 0.319f)] // a click through the open gate
    [InlineData(BuildingType.Avanpost, 0.161f, 0.288f)] // a click between the legs of the tower
    public void A_click_on_a_gap_between_the_walls_of_a_building_also_counts_as_a_click_on_the_building(
        BuildingType type, float across, float up)
    {
        using TestClient game = TownVisit.Enter();
        Vector2 gap = game.ScrollTo(type).ScreenPoint(across, up);
        game.Get<IDowntownModelInternal>().SetBuildingLocked(type, true);
        game.Stage.Click(gap);
        game.Stage.RunFor(0.5);
        Assert.Contains(game.Get<ILocalization>().GetText($"downtown_building_locked_{type}".ToLowerInvariant()), game.Stage.Texts());

        game.Get<IDowntownModelInternal>().SetBuildingLocked(type, false);
        game.Stage.Click(gap);
        game.Stage.RunFor(0.5);
        Assert.Single(game.ShownWindows());
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void A_click_on_a_locked_building_shows_when_it_will_be_unlocked(string language)
    {
        using TestClient game = TownVisit.Enter();
        game.Get<ISettingsModel>().SetLanguage(language);
        IDowntownModelInternal town = game.Get<IDowntownModelInternal>();
        foreach (BuildingType type in Enum.GetValues<BuildingType>())
        {
            town.SetBuildingLocked(type, true);
            game.Building(type).OnPointerClick(null);
            ExpectToast($"downtown_building_locked_{type}".ToLowerInvariant());
        }

        game.TapImage("sign_plus");
        ExpectToast("downtown_building_locked_shop");
        game.TapImage("notebook");
        game.Stage.Tap("daily_quest_activity");
        ExpectToast("daily_quest_locked");

        void ExpectToast(string toastKey)
        {
            string toast = game.Get<ILocalization>().GetText(toastKey);
            game.Stage.RunFor(1.5);
            TextLabel label = game.Stage.Views<TextLabel>().Single(text => text.Text == toast && text.IsShown());
            Assert.InRange(label.RectTransform.WorldRect.Width, 0, 900);
            game.Stage.Picture($"{toastKey}-{language}");
            game.Stage.RunFor(5);
            Assert.DoesNotContain(toast, game.Stage.Texts());
        }
    }

    [Fact]
    public void Dragging_a_building_scrolls_the_town_instead_of_opening_the_building()
    {
        using TestClient game = TownVisit.Enter();
        Vector2 wall = game.ScrollTo(BuildingType.Bar).ScreenPoint(0.45f, 0.4f);

        game.Stage.Drag(wall, wall - new Vector2(200, 0), frames: 60);
        game.Stage.RunFor(4);
        Vector2 dragged = game.Building(BuildingType.Bar).ScreenPoint(0.45f, 0.4f);
        Assert.IsType<DowntownState>(game.Place);
        Assert.InRange(wall.X - dragged.X, 150, 600);

        game.LogIn().Stage.RunFor(0.2);
        Assert.Equal(dragged.X, game.Building(BuildingType.Bar).ScreenPoint(0.45f, 0.4f).X, tolerance: 1);
    }

    [Theory]
    [InlineData("cog", "settings")]
    [InlineData("trophy", "mainscreen_ranking")]
    [InlineData("notebook", "questlog_title")]
    [InlineData("sign_plus", "downtown_building_name_shop")]
    public void Every_button_of_the_main_screen_opens_a_window_that_Escape_closes(string image, string titleKey)
    {
        using TestClient game = TownVisit.Enter();

        game.TapImage(image);
        Assert.Contains(game.Get<ILocalization>().GetText(titleKey), game.ShownWindows().Single().Words());

        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.2);
        Assert.IsType<DowntownEntryState>(game.Window);
        Assert.Empty(game.ShownWindows());
    }

    [Fact]
    public void The_main_screen_shows_the_current_objective_of_the_followed_quest_until_the_quest_ends()
    {
        using TestClient game = TownVisit.Enter();
        FavouriteQuestView panel = game.Stage.Views<FavouriteQuestView>().Single();
        var quests = game.Get<IQuestManagerInternal>();
        Assert.Empty(panel.Words());

        foreach (string step in (string[])["quest_656_log_start", "quest_656_log_20"])
        {
            quests.UpdateLog(new QuestLog(656, "quest_656_title", step, "location_tutorial"));
            game.Get<IQuestManager>().ChangeFavoriteQuest(656);
            game.Stage.Picture("town-quest");
            Assert.Equal(["Lot 31", game.Get<ILocalization>().GetText($"{step}_shortdesc")], panel.Words());
        }

        var log = game.Get<ICombinedActivitiesWindowViewModel>();
        log.ChangeTab(CombinedActivitiesEnum.Daily);
        game.Stage.Click(panel);
        Assert.Equal(CombinedActivitiesEnum.Log, log.Tab.Value);

        quests.TryRemoveLog(656);
        game.Stage.RunFor(0.1);
        Assert.Empty(panel.Words());
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_text_of_every_quest_objective_fits_on_the_main_screen(string language)
    {
        using TestClient game = TownVisit.Enter();
        game.Get<ISettingsModel>().SetLanguage(language);
        string[] steps = [.. game.Get<ILocalization>().GetKeys().Where(key => key.StartsWith("quest_") && key.EndsWith("_shortdesc"))];
        Assert.NotEmpty(steps);

        FavouriteQuestView panel = game.Stage.Views<FavouriteQuestView>().Single();
        var quests = game.Get<IQuestManagerInternal>();
        Assert.All(steps, step =>
        {
            quests.UpdateLog(new QuestLog(1, "quest_656_title", step[..^"_shortdesc".Length], "location_cinderlot"));
            game.RunFrames(2);
            Assert.DoesNotContain(panel.GetAllInChildren<TextLabel>(), label => label.IsCut);
        });
    }

    [Theory]
    [InlineData(TutorialEnum.tutorial_hire, 8, "tutorial_hire_end")]
    [InlineData(TutorialEnum.tutorial_hire_2, 5, "tutorial_hire_2_s5")]
    public void After_the_tutorial_about_hiring_heroes_the_town_scrolls_to_the_garage(TutorialEnum tutorial, int stage, string id)
    {
        using TestClient game = TownVisit.Enter();
        BuildingView garage = game.Building(BuildingType.Expedition);
        Assert.True(garage.ScreenPoint().X > game.Stage.Display.Width);

        TutorialStage last = new(stage, id, id, "person_stamp", SaveRequired: false);
        game.Get<ITutorialModelInternal>().SetInfos([new(tutorial, default, [last], stage)], []);
        game.Get<ITutorialModel>().Start(tutorial);
        game.Stage.RunFor(0.2);
        Assert.InRange(garage.ScreenPoint().X, 0, game.Stage.Display.Width);
        Assert.False(game.Get<IDowntownViewModel>().FocusBuilding.Value);
    }

    [Fact]
    public void The_town_scrolls_to_a_building_that_a_quest_has_unlocked()
    {
        using TestClient game = TownVisit.Enter();
        var town = game.Get<IDowntownModelInternal>();
        town.SetBuildingLocked(BuildingType.Warehouse, true);
        Assert.True(game.ScrollTo(BuildingType.Bar).IsShown());
        BuildingView warehouse = game.Building(BuildingType.Warehouse);
        Assert.True(warehouse.ScreenPoint().X > game.Stage.Display.Width);

        town.SetBuildingLocked(BuildingType.Warehouse, false);
        game.Stage.RunFor(0.2);

        Assert.InRange(warehouse.ScreenPoint().X, 0, game.Stage.Display.Width);
    }

    [Fact]
    public void The_weather_in_the_town_changes_only_while_a_window_covers_the_town()
    {
        using TestClient game = TownVisit.Enter();
        Image[] looks = [.. game.Stage.Views<Image>().Where(image => image.Owner.Name is "wind" or "heat")];
        string Look() => looks.SingleOrDefault(look => look.IsShown())?.Owner.Name ?? "calm";
        string LookAgain(float secondsLater)
        {
            string before = Look();
            game.Stage.Clock.Scale = secondsLater * 60;
            game.Stage.RunFrames();
            game.Stage.Clock.Scale = 1;
            Assert.Equal(before, Look());

            game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
            game.Get<IGlobalBackViewModel>().Back();
            return Look();
        }

        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal("calm", LookAgain(secondsLater: 2)));

        List<string> seen = ["calm"];
        while (seen.Distinct().Count() < 3 && seen.Count < 500)
        {
            seen.Add(LookAgain(secondsLater: 100));
            if (seen.IndexOf(seen[^1]) == seen.Count - 1) game.Stage.Picture($"town-{seen[^1]}");
        }

        Assert.Equal(3, seen.Distinct().Count());
        Assert.All(seen.Zip(seen.Skip(1)), step => Assert.True(step.First == step.Second || step is ("calm", _) or (_, "calm")));
    }

    /// <remarks>People are drawn in front of all buildings, so a path behind a building would lead over its roof.</remarks>
    [Theory]
    [InlineData(BuildingType.Bar)]
    [InlineData(BuildingType.Warehouse)]
    public void People_in_the_town_do_not_walk_through_buildings_or_their_name_signs(BuildingType half)
    {
        using TestClient game = TownVisit.Enter();
        game.ScrollTo(half);
        Assert.Empty(
            from person in game.Stage.Views<Walker>()
            from position in PositionsOn(person.Way)
            where !IsFree(PutOn(person, position))
            select position);

        static Vector2 PutOn(Walker person, Vector2 position)
        {
            person.Transform.Shift = position;
            return person.ScreenPoint();
        }

        IEnumerable<Vector2> PositionsOn(List<Vector3> route) =>
            route.Zip([.. route.Skip(1), route[0]]).SelectMany(leg =>
                Enumerable.Range(0, 10).Select(tenth => Vector2.Lerp(leg.First.XY(), leg.Second.XY(), tenth / 10f)));

        bool IsFree(Vector2 feet) =>
            !Walls(feet, above: 2).Any()
            && !Walls(feet, above: 30).Intersect(Walls(feet, above: -40)).Any()
            && !new[] { 0, 30, 60 }.SelectMany(above => Hits(feet, above))
                .Any(part => part.Transform.GetInParents<BuildingSigns>() is not null);

        IEnumerable<BuildingView> Walls(Vector2 feet, float above) =>
            Hits(feet, above).Select(part => part.Get<BuildingView>()).OfType<BuildingView>();

        IEnumerable<SceneObject> Hits(Vector2 feet, float above) => game.Stage.Input.HitTestAll(feet + new Vector2(0, above));
    }

    [Fact]
    public void The_player_can_return_from_the_test_scene_to_the_town()
    {
        using TestClient game = TownVisit.Enter();

        game.Get<IMainStateMachine>().Event(DowntownState.OpenTest);
        game.RunUntil<TestState>();
        game.Stage.Picture("test-scene");
        Assert.Empty(game.Stage.Views<DowntownView>());

        game.Stage.RunFor(1); // until the loading screen has faded, because it blocks all clicks
        game.Stage.Click(game.Stage.Labels().Single(label => label.Text == "Back to town"));
        game.RunUntil<DowntownState>();
        Assert.Single(game.Stage.Views<DowntownView>());
    }
}
