using System.Numerics;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Client;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Common.View.Fsm;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class DrivingTests
{
    [Fact]
    public void Two_clicks_on_a_cell_start_a_drive_and_two_clicks_on_the_exit_lead_back_to_the_town()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        IMapViewModel map = game.Get<IMapViewModel>();
        int fuel = map.CurrentCarFuel.Value;
        Int2 destination = game.CarCell() with { y = game.CarCell().y + 3 };

        game.Tap(destination);
        game.Stage.Picture("map-way");
        game.Tap(destination);
        Assert.IsType<MoveOnMapState>(game.Window);
        game.Stage.RunFor(0.6);
        game.Stage.Picture("map-drive");
        game.RunUntil<StayOnMapState>();
        Assert.Equal((destination, fuel - 3 * game.Location().MovementCost), (game.CarCell(), map.CurrentCarFuel.Value));

        game.Stage.RunFor(2);
        game.Tap(game.Location().DrawParams.RecallChipPosition);
        game.Tap(game.Location().DrawParams.RecallChipPosition);
        game.RunUntil<RecallDialogueState>();
        game.Stage.RunFor(0.2);
        game.Stage.Picture("map-home");
        string drive = game.Get<ILocalization>().GetText("map_exithome_accept");
        game.Stage.Click(game.Stage.Labels().Last(label => label.Text == drive));

        // This frame with the loading screen remains visible while the town loads. It must not show the closed confirmation.
        Assert.DoesNotContain(game.Stage.FindDetails(), detail => detail.Graphic.GetInParents<DialogueView>() is not null);
        game.RunUntil<DowntownState>();

        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_car_stops_if_the_player_opens_the_camp_during_a_drive()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 start = game.CarCell();
        Int2 destination = start with { y = start.y + 5 };
        game.Tap(destination);
        game.Tap(destination);
        game.Stage.RunFor(0.6);
        game.TapImage("campfire");

        game.RunUntil<CampingState>();
        Assert.InRange(game.CarCell().y, start.y + 1, destination.y - 1);

        // When the car continues its drive, the camp must not open again.
        game.Stage.RunFor(0.5);
        game.Stage.Tap("expedition_camping_close");
        game.RunUntil<StayOnMapState>();
        game.Stage.RunFor(0.5);
        game.Drive(destination);
        game.Stage.RunFor(0.5);
        Assert.IsType<StayOnMapState>(game.Window);
    }

    [Fact]
    public void If_a_dialogue_starts_during_a_drive_the_camp_that_the_player_wanted_to_open_does_not_open_afterwards()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        var quests = game.Get<IQuestManagerInternal>();
        Int2 destination = game.CarCell() with { y = game.CarCell().y + 4 };
        game.Tap(destination);
        game.Tap(destination);
        game.Stage.RunFor(0.6);
        game.TapImage("campfire");
        quests.SetDialogueOptions([new Option(1, "close", "", [])]);
        quests.StartDialogue();
        game.Stage.RunFor(0.5);
        Assert.IsType<InmapQuestDalogueState>(game.Window);

        quests.StopDialogue();
        game.RunUntil<StayOnMapState>();
        game.Stage.RunFor(0.5);
        Assert.IsType<StayOnMapState>(game.Window);
    }

    [Fact]
    public void The_car_stops_if_the_player_opens_the_current_quest_during_a_drive()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(2971, "quest_2971_title", "quest_2971_log_50", MapVisit.Plains));
        Int2 start = game.CarCell();
        Int2 destination = start with { y = start.y + 4 };
        game.Tap(destination);
        game.Tap(destination);
        game.Stage.RunFor(0.6);
        game.Stage.Tap("quest_2971_title");

        game.RunUntil<QuestLogState>();
        Assert.InRange(game.CarCell().y, start.y + 1, destination.y - 1);
    }

    [Fact]
    public void The_route_and_its_price_are_hidden_during_a_battle_on_the_way_and_shown_again_afterwards()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 destination = game.CarCell() with { y = game.CarCell().y + 5 };
        game.LogIn(seed => seed.Player.Map.MapInfo!.Monsters.Add(
            new("squad_litter", false, ThreatLevelEnum.Low, destination with { y = destination.y - 2 })));
        game.Tap(destination);
        PathPointsView route = game.Stage.Views<PathPointsView>().Single();
        Assert.NotEmpty(route.Words());

        game.Tap(destination);
        game.RunUntil(() => game.Window is not MoveOnMapState);
        game.Stage.RunFor(0.2);
        game.Stage.Picture("map-enemy");
        Assert.Empty(route.Words());

        game.Win();
        game.LeaveLoot();
        Assert.NotEmpty(game.Stage.Views<PathPointsView>().Single().Words());
    }

    [Theory]
    [InlineData(ThreatLevelEnum.Medium, 0, true)]
    [InlineData(ThreatLevelEnum.High, 1, true)]
    [InlineData(ThreatLevelEnum.High, 2, false)] // two columns away, the squad cannot attack the car
    [InlineData(ThreatLevelEnum.Low, 0, false)]
    public void During_a_drive_the_car_stops_when_a_dangerous_squad_of_enemies_near_the_route_becomes_visible(
        ThreatLevelEnum threat, int columnsAside, bool stops)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 squad = new(game.CarCell().x + columnsAside, game.CarCell().y + 10);
        Int2 destination = game.CarCell() with { y = squad.y + 3 };
        game.LogIn(seed => seed.Player.Map.MapInfo!.Monsters.Add(new("squad_litter", true, threat, squad)));
        IMapViewModel map = game.Get<IMapViewModel>();
        map.HandleSingleTouch(destination);
        TapToDrive();
        game.Stage.RunFor(0.2);
        game.Stage.Picture($"map-skull-{threat}-{columnsAside}");

        Assert.Equal(stops, game.Window is StayOnMapState && game.CarCell().y < squad.y - 2);
        if (!stops) return;

        game.Stage.RunFor(3);
        game.Stage.Picture($"map-skull-{threat}-{columnsAside}-seen");
        Assert.InRange(game.PointOf(squad).Y, 0, 1600); // the squad is visible below the panels at the top
        game.Settle();
        Assert.Equal(game.CarCell(), game.OnServer.Map.Current!.PlayerPosition);
        TapToDrive(); // one click is enough, because the rest of the route is still shown
        Assert.True(MapHelper.InRadius(game.CarCell(), squad, 1));

        void TapToDrive()
        {
            map.HandleSingleTouch(destination);
            Assert.IsType<MoveOnMapState>(game.Window);
            game.RunUntil(() => game.Window is not MoveOnMapState);
        }
    }

    [Theory]
    [InlineData(1691, 30, true)]
    [InlineData(1691, 2, false)] // no arrow, because the objective is already visible
    [InlineData(4100, 30, false)] // no arrow, because the marker belongs to another quest
    public void An_arrow_points_to_the_quest_objective_while_it_is_not_visible(int placedBy, int cellsAway, bool isShown)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell();
        game.LogIn(seed => seed.Player.Map.MapInfo!.Quests.AddRange(
        [
            // This marker comes from an earlier stage of the quest, so the arrow must not point to it.
            new("chip_bell", "question", false, false, new(car.x, car.y + 1), IDResolver.GetUID((ushort)placedBy, 3)),
            new("chip_ball_pitch", "question", false, false, new(car.x, car.y + cellsAway), IDResolver.GetUID((ushort)placedBy, 13)),
        ]));

        game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(1691, "quest_1691_title", "quest_1691_log_start", MapVisit.Plains));
        game.Stage.RunFor(0.2);
        game.Stage.Picture($"map-arrow-{isShown}");

        Assert.Equal(isShown, Arrow(game).Owner.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(1, 270)]
    [InlineData(4, 90)] // the icon is four cells away, and the screen has no space for the arrow above it
    [InlineData(20, 90)]
    public void The_arrow_to_the_first_quest_objective_does_not_cover_the_icon_of_the_objective(int cellsAway, float angle)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 cell = game.CarCell() with { y = game.CarCell().y + cellsAway };
        game.LogIn(seed => seed.Player.Map.MapInfo!.Quests.Add(
            new("chip_water_truck", "question", false, false, new(cell.x, cell.y), IDResolver.GetUID(2971, 5))));
        game.Stage.RunFor(0.2);
        game.Stage.Picture($"map-arrow-first-{cellsAway}");

        RectTransform arrow = Arrow(game).RectTransform;
        Rect mark = game.Stage.Views<QuestChipView>().Single().SpriteRenderer.Bounds;
        Assert.Equal(angle, arrow.Angle, tolerance: 1f);
        Assert.NotInRange(game.Stage.Display.MainCamera.ScreenToWorld(arrow.ScreenPoint()).Y, mark.Min.Y, mark.Max.Y);

        game.Stage.Click(arrow);
        game.Stage.RunFor(3);
        game.Stage.Click(arrow);
        Assert.IsType<MoveOnMapState>(game.Window);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1.1f, 1)] // the upper half of the icon covers the cell behind it
    [InlineData(1.4f, 2)]
    public void A_click_on_an_icon_on_the_map_selects_the_cell_to_which_the_icon_belongs(float above, int cellsAway)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell();
        Int2 cell = car with { y = car.y + 1 };
        game.LogIn(seed => seed.Player.Map.MapInfo!.Quests.Add(
            new("chip_picnic", "question", false, false, new(cell.x, cell.y), IDResolver.GetUID(5007, 6))));
        game.Stage.RunFor(0.2);

        Vector2 icon = game.Stage.Views<QuestChipView>().Single().Transform.Position.XY();
        game.Stage.Click(game.Stage.Display.MainCamera.WorldToScreen(new(icon.X, icon.Y + above, 0)).XY());
        game.Stage.RunFrames(2);

        Assert.Equal(car with { y = car.y + cellsAway }, game.Location().PathDrawer.Value![^1]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void On_the_map_an_arrow_points_to_the_exit_if_there_is_no_quest_objective(bool hasQuest)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 farOff = game.CarCell() with { y = game.CarCell().y + 12 };
        game.LogIn(seed => seed.Player.Map.MapInfo!.PlayerPosition = farOff);

        if (hasQuest)
            game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(2971, "quest_2971_title", "quest_2971_log_50", MapVisit.Plains));
        game.Stage.RunFor(0.2);
        game.Stage.Picture("map-arrow-home");

        Assert.True(Arrow(game).Owner.ActiveInHierarchy);
        Assert.Equal(270, Arrow(game).Transform.Angle, tolerance: 1f);

        // A click on the arrow moves the camera to the exit and shows the route.
        Int2 home = game.Location().DrawParams.RecallChipPosition;
        game.Stage.Click(Arrow(game));
        game.Stage.RunFor(3);
        game.Stage.Picture("map-arrow-pressed");
        Assert.Equal(home, game.Location().PathDrawer.Value![^1]);

        // The car is no longer visible, so another arrow leads back to it.
        Assert.False(Arrow(game).Owner.ActiveInHierarchy);
        Assert.Equal(90, CarArrow(game).Transform.Angle, tolerance: 1f);
        game.Stage.Click(CarArrow(game));
        game.Stage.RunFor(3);
        game.Stage.Picture("map-arrow-back");
        Assert.Equal(farOff, game.CarCell());
        Assert.InRange(game.PointOf(farOff).Y, 800, 1100);
        game.Stage.Click(Arrow(game));
        game.Stage.RunFor(3);

        game.Tap(home);
        game.RunUntil<RecallDialogueState>();
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(4, true)]
    [InlineData(5, true)]
    public void The_arrow_to_the_exit_covers_neither_the_icon_of_an_enemy_nor_the_price_of_a_route(int cellsBelow, bool isFight)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell() with { y = game.CarCell().y + 12 };
        Int2 cell = car with { y = car.y - cellsBelow };
        game.LogIn(seed =>
        {
            var here = seed.Player.Map.MapInfo!;
            here.PlayerPosition = car;
            if (isFight) here.Monsters.Add(new("squad_litter", false, ThreatLevelEnum.Low, cell));
        });
        if (!isFight) game.Get<IMapViewModel>().HandleSingleTouch(cell);
        game.Stage.RunFor(0.2);
        game.Stage.Picture($"map-arrow-beside-{cellsBelow}-{isFight}");

        Vector2 mark = isFight
            ? game.Stage.Display.MainCamera.WorldToScreen(new(game.Stage.Views<MapView>().Single().Chips.Single().IconCentre, 0)).XY()
            : game.Stage.Views<PathPointsView>().Single().GetInChildren<TextLabel>()!.ScreenPoint();
        MapArrow arrow = game.Stage.Views<MapUIView>().Single().QuestArrow;
        foreach (Component part in new Component[] { arrow.Button, arrow.Icon })
            Assert.True(Vector2.Distance(mark, part.ScreenPoint()) > 80);
    }

    [Fact]
    public void No_button_covers_the_price_of_a_route()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell() with { y = game.CarCell().y + 12 };
        game.LogIn(seed => seed.Player.Map.MapInfo!.PlayerPosition = car);
        Component camp = game.Stage.Views<MapUIView>().Single().Camp;
        Int2 end = (from x in Enumerable.Range(car.x, 6)
                    from y in Enumerable.Range(car.y - 12, 12)
                    let cell = new Int2(x, y)
                    where game.PointOf(cell).Y > camp.ScreenPoint(y: 1).Y
                    orderby Vector2.Distance(game.PointOf(cell), camp.ScreenPoint(y: 1))
                    select cell).First();

        game.Tap(end);
        game.Stage.RunFor(0.2);
        game.Stage.Picture("map-price-above-buttons");

        TextLabel price = game.Stage.Views<PathPointsView>().Single().GetInChildren<TextLabel>()!;
        Assert.True(price.ScreenPoint(y: 0).Y > camp.ScreenPoint(y: 1).Y);
    }

    [Fact]
    public void The_arrow_to_the_exit_moves_away_from_an_enemy_icon_only_after_the_player_has_stopped_dragging_the_map()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell() with { y = game.CarCell().y + 12 };
        game.LogIn(seed =>
        {
            var here = seed.Player.Map.MapInfo!;
            here.PlayerPosition = car;
            here.Monsters.Add(new("squad_litter", false, ThreatLevelEnum.Low, car with { y = car.y - 2 }));
        });
        game.Stage.RunFor(0.2);

        Stage stage = game.Stage;
        RectTransform arrow = Arrow(game).RectTransform;
        Vector2 calm = arrow.AnchoredPosition;
        MapCameraView camera = stage.Views<MapCameraView>().Single();
        ChipView fight = stage.Views<MapView>().Single().Chips.Single();
        Vector2 position = game.Location().DrawParams.PositionOf(car);
        camera.FlagFocus = false;
        while (DistanceToFight() > 20)
        {
            camera.MoveTo(position += new Vector2(0, 0.05f));
            stage.RunFrames(1);
            Assert.Equal(calm, arrow.AnchoredPosition);
        }

        stage.RunFor(0.2);
        stage.Picture("map-arrow-dragged");
        Assert.True(DistanceToFight() > 80);

        float DistanceToFight() =>
            Vector2.Distance(stage.Display.MainCamera.WorldToScreen(new(fight.IconCentre, 0)).XY(), arrow.ScreenPoint());
    }

    [Fact]
    public void If_an_arrow_must_avoid_an_enemy_icon_it_still_points_at_the_quest_objective()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 cell = game.CarCell() with { y = game.CarCell().y + 1 };
        game.LogIn(seed =>
        {
            var here = seed.Player.Map.MapInfo!;
            here.Quests.Add(new("chip_water_truck", "question", false, false, cell, IDResolver.GetUID(2971, 5)));
            here.Monsters.Add(new("squad_litter", false, ThreatLevelEnum.Low, cell with { y = cell.y + 1 }));
        });
        game.Stage.RunFor(0.2);
        game.Stage.Picture("map-arrow-first-beside");

        QuestChipView quest = game.Stage.Views<QuestChipView>().Single();
        Vector2 toQuest = game.Stage.Display.MainCamera.WorldToScreen(new(quest.IconCentre, 0)).XY() - Arrow(game).ScreenPoint();
        float angle = float.DegreesToRadians(Arrow(game).Transform.Angle);
        Assert.Equal(1, Vector2.Dot(Vector2.Normalize(toQuest), new(MathF.Cos(angle), MathF.Sin(angle))), tolerance: 0.01f);
    }

    [Theory]
    [InlineData(-600, 270)] // the camera moves towards the quest objective
    [InlineData(600, 90)] // the camera moves away from the car and the quest objective
    public void If_the_car_is_not_visible_one_arrow_points_to_the_car_and_another_to_the_quest_objective(
        int drag, float angleToCar)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell() with { y = game.CarCell().y + 12 };
        game.LogIn(seed =>
        {
            var here = seed.Player.Map.MapInfo!;
            here.PlayerPosition = car;
            Int2 goal = here.Cells.Last(cell => cell.x == car.x && here.IsPassable(cell));
            here.Quests.Add(new("chip_bell", "question", false, false, goal, IDResolver.GetUID(1691, 3)));
        });
        game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(1691, "quest_1691_title", "quest_1691_log_start", MapVisit.Plains));
        game.Stage.RunFor(0.2);
        Assert.False(CarArrow(game).Owner.ActiveInHierarchy);

        Vector2 middle = game.PointOf(car);
        for (int drags = 0; drags < 2; drags++) game.Stage.Drag(middle, middle + new Vector2(0, drag));
        game.Stage.RunFor(1);
        game.Stage.Picture($"map-arrows-{angleToCar}");

        Assert.True(Arrow(game).Owner.ActiveInHierarchy);
        Assert.Equal(90, Arrow(game).Transform.Angle, tolerance: 1f);
        Assert.True(CarArrow(game).Owner.ActiveInHierarchy);
        Assert.Equal(angleToCar, CarArrow(game).Transform.Angle, tolerance: 1f);

        RectTransform arrow = Arrow(game).RectTransform;
        Assert.True(Vector2.Distance(arrow.AnchoredPosition, CarArrow(game).RectTransform.AnchoredPosition) > arrow.Rect.Width);
    }

    [Fact]
    public void Several_arrows_on_the_map_do_not_overlap_and_stay_within_the_window()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell();
        game.LogIn(seed => seed.Player.Map.MapInfo!.Quests.Add(
            new("chip_bell", "question", false, false, new(car.x + 1, car.y + 1), IDResolver.GetUID(1691, 3))));
        game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(1691, "quest_1691_title", "quest_1691_log_start", MapVisit.Plains));
        Vector2 middle = game.PointOf(game.CarCell());
        for (int drags = 0; drags < 3; drags++) game.Stage.Drag(middle, middle + new Vector2(200, -600));
        game.Stage.RunFor(1);
        game.Stage.Picture("map-arrows-aside");

        MapUIView panels = game.Stage.Views<MapUIView>().Single();
        AdvancedButton[] arrows = [panels.QuestArrow.Button, panels.CarArrow.Button, panels.HomeArrow.Button];
        foreach (AdvancedButton arrow in arrows)
        {
            Assert.DoesNotContain(arrows, other => other != arrow && Vector2.Distance(arrow.ScreenPoint(), other.ScreenPoint()) < 88);
            Rect window = panels.RectTransform.Rect;
            Rect box = arrow.RectTransform.RectIn(panels.RectTransform);
            Assert.Equal(box, box.Intersection(window));
        }
    }

    [Fact]
    public void If_an_arrow_points_to_the_followed_quest_a_second_one_points_to_the_exit()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell() with { y = game.CarCell().y + 12 };
        game.LogIn(seed =>
        {
            var here = seed.Player.Map.MapInfo!;
            here.PlayerPosition = car;

            // The player does not follow this quest.
            here.Quests.Add(new("chip_water_truck", "question", false, false, new(car.x, car.y + 10), IDResolver.GetUID(2971, 5)));
            here.Quests.Add(new("chip_bell", "question", false, false, new(car.x + 12, car.y), IDResolver.GetUID(1691, 3)));
        });
        var quests = game.Get<IQuestManagerInternal>();
        quests.UpdateLog(new QuestLog(2971, "quest_2971_title", "quest_2971_log_start", MapVisit.Plains));
        quests.UpdateLog(new QuestLog(1691, "quest_1691_title", "quest_1691_log_start", MapVisit.Plains));
        game.Get<IQuestManager>().ChangeFavoriteQuest(1691);
        game.Stage.RunFor(0.2);
        game.Stage.Picture("map-arrow-home-too");
        Assert.InRange(Arrow(game).RectTransform.Angle, -45, 45);

        MapArrow home = game.Stage.Views<MapUIView>().Single().HomeArrow;
        Assert.Equal(270, home.Button.Transform.Angle, tolerance: 1f);
        game.Stage.Click(home.Icon);
        game.Stage.RunFor(0.2);
        Assert.Equal(game.Location().DrawParams.RecallChipPosition, game.Location().PathDrawer.Value![^1]);
    }

    [Fact]
    public void If_the_player_follows_another_quest_the_route_leads_to_the_objective_of_this_quest()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        Int2 car = game.CarCell();
        Int2 bell = car with { y = car.y + 20 };
        Int2 pitch = car with { y = car.y + 10 };
        game.LogIn(seed => seed.Player.Map.MapInfo!.Quests.AddRange(
        [
            new("chip_bell", "question", false, false, new(bell.x, bell.y), IDResolver.GetUID(1691, 3)),
            new("chip_ball_pitch", "question", false, false, new(pitch.x, pitch.y), IDResolver.GetUID(4100, 13)),
        ]));
        var quests = game.Get<IQuestManagerInternal>();
        quests.UpdateLog(new QuestLog(1691, "quest_1691_title", "quest_1691_log_start", MapVisit.Plains));
        quests.UpdateLog(new QuestLog(4100, "quest_4100_title", "quest_4100_log_start", MapVisit.Plains));
        game.Get<IQuestManager>().ChangeFavoriteQuest(1691);
        game.Stage.RunFor(0.2);
        game.Stage.Click(Arrow(game));
        game.Stage.RunFor(3);
        Assert.Equal(bell, game.Location().PathDrawer.Value![^1]);

        game.Get<IMapViewModel>().OpenQuestLog();
        game.Get<IQuestManager>().ChangeFavoriteQuest(4100);
        game.Stage.RunFor(0.2);
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(3);
        game.Stage.Picture("map-quest-changed");

        Assert.Equal(pitch, game.Location().PathDrawer.Value![^1]);
        Assert.InRange(game.PointOf(pitch).Y, 800, 1100);
        Assert.Equal(car, game.CarCell());
    }

    private static AdvancedButton Arrow(TestClient game) => game.Stage.Views<MapUIView>().Single().QuestArrow.Button;

    private static AdvancedButton CarArrow(TestClient game) => game.Stage.Views<MapUIView>().Single().CarArrow.Button;
}
