using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Mainscreen;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Common.ViewModel;
using Brassfold.Common.ViewModel.Fsm;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Common actions and checks of a simulated player.</summary>
internal static class GameActions
{
    extension(Playthrough game)
    {
        public string[] Scenes => [.. game.Stage.Scenes.Loaded.Select(scene => scene.Name)];

        public OptionView[] Options => [.. game.Stage.Views<OptionView>().Where(option => option.IsShown())];

        public bool Shows<TView>() where TView : Component => game.Stage.Views<TView>().Any(view => view.IsShown());

        public bool ShowsText(string key) => game.Stage.Texts().Contains(game.Get<ILocalization>().GetText(key));

        public bool HasVisited<TState>() => game.Visited.Any(typeof(TState).IsAssignableFrom);

        /// <summary>Returns a view-model, and asserts that the player can use it.</summary>
        public T Use<T>() where T : IInteractableViewModel
        {
            T screen = game.Get<T>();
            Assert.True(screen.IsInteractive.Value, $"{typeof(T).Name} accepts no input in {game.Place}, {game.Window}");
            return screen;
        }

        /// <summary>Runs until this window or place is open and the server has answered all calls.</summary>
        public Playthrough Reach<TState>()
        {
            game.RunUntil<TState>();
            game.Settle();
            game.Pass(seconds: 0.3);
            return game;
        }

        /// <summary>Waits for a window, and clicks its button with this text. Also works without a connection.</summary>
        public void Answer<TState>(string key)
        {
            game.RunUntil<TState>();
            game.Pass(seconds: 0.3);
            game.Stage.Tap(key);
        }

        /// <summary>Starts the host and the game, accepts the privacy policy and logs in as a guest.</summary>
        public void BeginAsGuest()
        {
            game.Host.Start();
            game.Launch().Answer<IPrivacyPolicyState>("privacy_policy_button_accept");
            game.LogInAsGuest();
        }

        public void LogInAsGuest() => game.Answer<ISwitchAccountEntryState>("button_login_guest");

        public void Reconnect() => game.Answer<IConnectionLostState>("connection_lost_reconnect");

        /// <summary>
        /// Waits until the dialogue has finished its animation and the server has answered all calls. Returns the first option.
        /// </summary>
        public OptionView WaitForOptions()
        {
            game.RunUntil(() => game.Options.Length > 0);
            game.Pass(seconds: 0.5);
            game.Settle();
            return game.Options[0];
        }

        public void SelectFirstOption() => game.Stage.Click(game.WaitForOptions());

        /// <summary>Waits for the town, and clicks through all dialogues and rewards.</summary>
        public void ReachTownWithoutWindows()
        {
            game.Reach<DowntownState>();
            for (int taps = 0; game.Window is not DowntownEntryState; taps++)
            {
                Assert.True(taps < 30, $"The player cannot close {game.Window}");
                if (game.Window is RewardState) game.Stage.Tap("general_take");
                else game.SelectFirstOption();
                game.Reach<DowntownState>();
            }
        }

        public void Enter<TBuilding>() where TBuilding : IBuildingViewModel
        {
            game.CreateViewModels();
            game.Use<TBuilding>().Open();
            game.Settle();
        }

        public void Escape()
        {
            game.Stage.Press(Key.Escape);
            game.Pass(seconds: 0.3);
        }

        public void OpenSettings()
        {
            game.Get<IMainscreenFooterViewModel>().OpenSettings();
            game.Reach<SettingsState>();
        }

        /// <summary>Enters a promo code in the settings, which opens a reward.</summary>
        public void RedeemCode()
        {
            game.Stage.Tap("settings_promo_button");
            game.Pass(seconds: 3);
            game.Stage.Click(game.Stage.Views<InputField>().Single(input => input.IsShown()));
            game.Stage.Type("NOTLATE");
            game.Stage.Tap("general_apply");
            game.Reach<RewardState>();
        }

        /// <summary>Selects heroes for the car in town, and opens the list of locations.</summary>
        public ILocationInfoViewModel SelectPlains()
        {
            game.Enter<IExpeditionBuildingViewModel>();
            IHero[] heroes = [.. game.Get<IHeroesContainer>().HeroesWithActivity.Select(entry => entry.Hero)];
            foreach (IHeroPanelViewModel seat in game.Get<IExpeditionViewModel>().HeroesSquad.Where(seat => seat.Hero.Value is null))
            {
                seat.OnPressed();
                ISelectHeroesViewModel list = game.Use<ISelectHeroesViewModel>();
                list.OnFreeHeroPress(heroes.First(hero => !list.InCarNow(hero)));
            }

            // Waits until the figures of the heroes have dropped to the ground.
            game.Pass(seconds: 0.3);
            game.Get<IExpeditionViewModel>().OpenChooseLocation();
            return game.Use<ILocationsViewModel>().AvailableLocations.Single(road => road.Location.Key == MapActions.Plains);
        }

        public void StartTrip()
        {
            game.SelectPlains().GoOnMap();
            game.RunUntil<StayOnMapState>();
            game.Settle();
        }

        public void DriveHome()
        {
            game.CreateViewModels();
            game.DriveTo(MapActions.Cells[3]);
            game.DriveTo(MapActions.Home);
            game.Use<IDialogueViewModel>().Accept();
            game.RunUntil<DowntownState>();
            game.Settle();
        }

        /// <summary>Equips a hero with an item from the warehouse, takes the item off again, and returns to the town.</summary>
        public void EquipHero()
        {
            game.Enter<IBarBuildingViewModel>();
            ITavernViewModel hall = game.Use<ITavernViewModel>();
            hall.SetCurrentHero(hall.HeroesWithActivity[0].Hero);
            hall.ShowHeroInfo();
            game.Use<IHeroInfoViewModel>().EquipmentCells[0].EmptyCellClicked();
            game.Pass(seconds: 0.3);

            IEquipmentSelectViewModel slot = game.Use<IEquipmentSelectViewModel>();
            slot.EquipBest();
            game.Settle();
            slot.UnequipItem(slot.CurrentItem.Value!);
            game.Settle();
            while (game.Place is not DowntownState) game.Escape();
        }

        /// <summary>Creates all view-models, including those whose views are not loaded.</summary>
        private void CreateViewModels() => game.Get<IReadOnlyList<IViewModel>>();
    }

    /// <summary>Gives the player a lot of money and fuel, at least four heroes, and access to the plains.</summary>
    public static Seed ReadyForTrip(this Seed seed)
    {
        seed.Veteran().FillTavern(4).Set(ResourceEnum.Fuel, 100_000).Player.Garage.SetUnlocked(MapActions.Plains, true);
        return seed;
    }
}
