/*
 * Adds shortcuts to the test client for moving through the town, reading balances and answering
 * messages. They resolve the models and view-models from the client at the time of each call and
 * drive them directly. OpenHero and OpenRecruits build on Enter and return the view-model of the
 * window they opened, so that a test can go on from there.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Opens the windows of buildings and heroes, as a player would.</summary>
internal static class TownActions
{
    extension(TestClient game)
    {
        public ITavernModel Tavern => game.Get<ITavernModel>();

        public void Enter(EventArgs building) => game.Get<IMainStateMachine>().Event(building);

        public void GoBack() => game.Get<IGlobalBackViewModel>().Back();

        public void Accept() => game.Get<IMessage>().Accept();

        public int Balance(CurrencyEnum currency) => game.Get<IPlayerCurrenciesModel>().Currencies[currency].Value;

        /// <summary>Opens the window of a hero, from the town or the tavern.</summary>
        public IHeroInfoViewModel OpenHero(int index = 0)
        {
            // Skips the entry when the tavern is already open. The index must lie within
            // FreeHeroes.
            if (game.Place is not BarState) game.Enter(DowntownState.OpenBar);
            ITavernViewModel hall = game.Get<ITavernViewModel>();
            // The hero has to be chosen before the window is shown.
            hall.SetCurrentHero(game.Tavern.FreeHeroes[index]);
            hall.ShowHeroInfo();
            return game.Get<IHeroInfoViewModel>();
        }

        public ITavernRecrutingViewModel OpenRecruits()
        {
            game.Enter(DowntownState.OpenBar);
            game.Get<ITavernViewModel>().ShowAvailableMercenaries();
            return game.Get<ITavernRecrutingViewModel>();
        }

        /// <summary>Records the keys of all toasts from now on.</summary>
        public List<string> WatchToasts()
        {
            List<string> keys = [];
            IToastNotificationsViewModel toasts = game.Get<IToastNotificationsViewModel>();
            // Assigning replaces an earlier handler, so after a second call the first list no
            // longer grows.
            toasts.ToastAdded = (key, _) =>
            {
                keys.Add(key);
                // Reports the toast as finished at once, in place of a view that would display it.
                toasts.ToastDone();
            };
            return keys;
        }
    }
}
