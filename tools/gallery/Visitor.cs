using System.Xml.Linq;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Reward;

namespace Cinderlot.Gallery;

/// <summary>A veteran who stands before any window without the taps that lead there.</summary>
internal sealed class Visitor : IDisposable
{
    private static readonly string PictureFolder = Path.Combine(ContentLibrary.GameFolder, "..", "artifacts", "pictures", "gallery");

    private static readonly StringComparer AnyCase = StringComparer.OrdinalIgnoreCase;

    private static readonly string[] Things =
    [
        "chest_unsold_lot", "salvage_fuel_1", "material_plate_common", "mod_random_common", "nanite_red_rare", "contract_rare",
        "questitem_manual", "questitem_medkit", "questitem_worry_cell", "unique_pistol", "talisman_lighter", "talisman_good_bone",
    ];

    private static readonly string[] Finds =
        ["salvage_fuel_1", "salvage_fuel_2", "salvage_scrap_1", "salvage_parts_1", "salvage_electronics_1", "chest_pile_of_trash"];

    private static readonly IStuff World = TestWorld.QuietWith(TestWorld.HastyOffers, TestWorld.OffersInARow);

    private readonly TestClient game = TestClient.Watch(Furnish, World, ConnectedStore.Installer);

    /// <summary>He knows the town, and has errands to run.</summary>
    public Visitor()
    {
        Ways.AwaitOffers(game);

        var markers = game.Get<INewNotificationProvider>();
        markers.SetEntitiesDisplayed([.. markers.GetEntities(NewNotificationEntityEnum.Building).Select(building => building.Key)]);

        var quests = game.Get<IQuestManagerInternal>();
        quests.UpdateLog(new QuestLog(821, "quest_821_title", "quest_821_log_260", "location_greatplains"));
        quests.UpdateLogReward(821, [], [new(CurrencyEnum.Exp, 250)], [new(ResourceEnum.Scrap, 200)]);
        quests.UpdateLog(new QuestLog(1691, "quest_1691_title", "quest_1691_log_start", "location_craterlake"));
        quests.UpdateLogReward(1691, [], [new(CurrencyEnum.Soft, 300)], [new(ResourceEnum.Fuel, 40)]);
        game.Get<IQuestManager>().ChangeFavoriteQuest(821);
    }

    /// <summary>For a question that nobody has asked.</summary>
    private static Price SamplePrice => new([new CurrencyPriceUnit(CurrencyEnum.Hard, 40)]);

    /// <summary>Every window that the game can open and that is built.</summary>
    public IReadOnlyList<Exhibit> Exhibits => field ??=
    [
        .. game.Get<IReadOnlyList<DefaultState>>()
            .Where(place => place is not (ISceneLoadingState or TestState or CloseConnectionState))
            .SelectMany(ExhibitsIn)
            .OrderBy(exhibit => Homes.GetValueOrDefault(exhibit.Window ?? exhibit.Place, exhibit.Place) == exhibit.Place ? 0 : 1)
            .DistinctBy(exhibit => exhibit.Window ?? exhibit.Place)
            .GroupBy(exhibit => exhibit.Name)
            .SelectMany(named => named.Count() == 1 ? named : named.Select(exhibit => exhibit with { Name = exhibit.LongName }))
            .OrderBy(exhibit => exhibit.Distance),
    ];

    public Stage Stage => game.Stage;

    /// <summary>Of the places that hold a window, the one that its installer names first.</summary>
    private Dictionary<Type, Type> Homes => field ??=
        game.Get<IReadOnlyList<WindowInPlace>>().DistinctBy(held => held.Window).ToDictionary(held => held.Window, held => held.Place);

    public bool CanGoOn => game.Place is not GameLoadState;

    public void Dispose() => game.Dispose();

    /// <param name="name">That of the state, of its view, or of the layout with the view.</param>
    public Exhibit? Find(string name)
    {
        if (Exhibits.FirstOrDefault(each => IsSame(each.Name, name) || IsSame(each.Name, name.Replace("State", ""))) is { } byState)
            return byState;

        string viewName = FindViewOfLayout(name) ?? name;
        return FindHolder(viewName) ?? FindHolder(viewName, typeof(MapState)) ?? FindHolder(viewName, typeof(BattleState));
    }

    public void Open(Exhibit exhibit)
    {
        GoTo(exhibit.Place);
        if (exhibit.Window is { } window && game.Window!.GetType() != window)
        {
            Ways.Go(game, window);
            game.RunFrames(2);
            if (game.Window.GetType() != window)
            {
                ((StateMachine)game.Get<INestedStateMachine>()).Jump(window, new BackStateLayerArgs(game.Window.GetType(), layer: 2));
                if (game.Window is IDialogueWithPriceState) game.Get<IMessageWithPriceInfo>().Price.Set(SamplePrice);
            }
        }

        if (CanGoOn) game.Settle();
        Stage.RunFor(0.5);
    }

    /// <summary>Draws what is on the screen, in both languages and two sizes.</summary>
    public void Draw(string name)
    {
        foreach (string language in (string[])["Russian", "English"])
        {
            game.Get<ISettingsModel>().SetLanguage(language);
            foreach ((string size, int width) in ((string, int)[])[("-half", 540), ("", 1080)])
            {
                Stage.Display.Resize(width, width * 16 / 9);
                Stage.RunFor(0.2);
                Stage.Display.SavePicture(Path.Combine(PictureFolder, $"{name}-{language}{size}.png"));
            }
        }

        game.Host.CheckLog();
    }

    private static void Furnish(Seed seed)
    {
        seed.Veteran().FillTavern(1).Injure(TimeSpan.FromDays(2), TimeProvider.System).Named().Regulars()
            .Set(CurrencyEnum.Soft, 48_200).Set(CurrencyEnum.Hard, 1385).Set(ResourceEnum.Fuel, 148)
            .Send("Loud Kettle", index: 1, CarState.WaitForUnload)
            .Send("Aunt Goat", index: 2, CarState.OnMission, DateTime.UtcNow.AddDays(2));
        seed.Player.Garage.UnlockAll();
        seed.Player.Tavern.Level = 5;
        seed.Player.Arena.Calibration.Done = true;
        seed.Player.Arena.Elo = 1548;
        seed.Player.Arena.UpdateCommonLeague();
        foreach (string thing in Things) seed.Give(thing, amount: thing.StartsWith("unique") || thing.StartsWith("talisman") ? 1 : 3);
        foreach (string offer in (string[])["offer_road_pack", "offer_field_surgeon"])
            seed.Player.Shop.TryAddSpecialOffer(World.Get<ShopSpecialOffersKeys>().Row(offer), seed.Player);
        for (int i = 0; i < 12; i++) seed.GiveEquipment("armor_road_vest", (RarityEnum)(i % 5));

        // The first car stays empty: with a load it could not drive to the map.
        foreach (string find in Finds)
        {
            seed.Player.Loot.Put([seed.Create(find, 2)]);
            foreach (Car car in seed.Player.Garage.Cars.Skip(1)) car.Trunk.Put(seed.Create(find, 1));
        }
    }

    private static IEnumerable<Exhibit> ExhibitsIn(DefaultState place)
    {
        if (place is not NestingState nesting) return [new Exhibit(place.GetType(), null)];

        return nesting.States
            .Where(window => window is not (IExitState or IStepState))
            .Select(window => new Exhibit(place.GetType(), window.GetType()));
    }

    private static string? FindViewOfLayout(string name)
    {
        string folder = Path.Combine(ContentLibrary.GameFolder, "layouts");
        string? file = Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .FirstOrDefault(each => IsSame(Path.GetFileNameWithoutExtension(each), name));
        return file is null ? null : XDocument.Load(file).Root?.Attribute("view")?.Value;
    }

    private static bool IsSame(string name, string other) => AnyCase.Equals(name, other);

    /// <param name="viewName">The view that the exhibit is to hold.</param>
    /// <param name="scene">Entered first, as the views of the map and of a fight exist only there.</param>
    private Exhibit? FindHolder(string viewName, Type? scene = null)
    {
        if (scene is not null) GoTo(scene);

        // Where a view stands alone, it is the window and not the background of another.
        return Exhibits.Where(exhibit => ViewsOf(exhibit).Contains(viewName, AnyCase)).OrderBy(exhibit => ViewsOf(exhibit).Count()).FirstOrDefault();
    }

    private IEnumerable<string> ViewsOf(Exhibit exhibit)
    {
        DefaultState place = game.Get<IReadOnlyList<DefaultState>>().First(state => state.GetType() == exhibit.Place);
        IState? window = (place as NestingState)?.States.First(state => state.GetType() == exhibit.Window);
        return Stage.ViewsFor(window ?? place, place).Select(view => view.GetType().Name);
    }

    private void GoTo(Type place)
    {
        // A reward stays on the screen until it is taken.
        if (game.Window is RewardState) game.Get<ICommonRewardCanvasViewModel>().TakeButton();

        if (place == typeof(GameLoadState)) game.Line.Answers.Hold();
        bool isThere = game.Place!.GetType() == place;
        if (place == typeof(BattleState) && !isThere)
        {
            new Battlefield(game).Attack("squad_chief_bucketjaw");
            game.RunUntil<UserSelectSkillState>();
        }
        else if (place == typeof(MapState) && !isThere)
        {
            new Battlefield(game).Depart();
            LookAround();
        }
        else if (place != typeof(BattleState)) ((StateMachine)game.Get<IMainStateMachine>()).Jump(place); // closes what is open
        game.RunFrames(2);
    }

    /// <summary>Drives a little way, which shows more of the land, and chooses the next.</summary>
    private void LookAround()
    {
        game.Settle();
        var map = game.Get<IMapViewModel>();
        Int2 start = map.CurrentLocation.CarPositionInMatrix.Value;
        Int2 stop = start with { y = start.y + 3 };
        for (int tap = 0; tap < 2; tap++) map.HandleSingleTouch(stop);
        game.RunUntil<StayOnMapState>();
        map.HandleSingleTouch(stop with { y = stop.y + 3 });
    }
}
