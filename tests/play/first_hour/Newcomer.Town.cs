using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Timer;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;
using IShopViewModel = Brassfold.Cinderlot.ViewModel.Shop.IShopViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

// The other buildings.
internal sealed partial class Newcomer
{
    private bool hasMadeWhatIsAsked;

    private ITimerViewModel[] Deliveries =>
    [
        game.Get<IManorViewModel>().DeliveryTimer, game.Get<IShopViewModel>().DeliveryTimer, game.Get<IPvPEnergyViewModel>().Timer,
        game.Get<IAvanpostViewModel>().DeliveryTimer, game.Get<ViewModel.Tavern.ITavernViewModel>().DeliveryTimer,
    ];

    /// <summary>Opens one of each thing that can be opened.</summary>
    private void SortLoot() => Visit<IWarehouseBuildingViewModel>(() =>
    {
        IWarehouseViewModel shelves = Screen<IWarehouseViewModel>();
        Tap(shelves.OpenGeneralTab);
        foreach (IInventoryItemViewModel cell in shelves.CurrentItems.Where(cell => cell.EnumType == InventoryItemEnum.Chest).ToArray())
        {
            Tap(cell.OnClick);
            Tap(Screen<IWarehouseItemInfoWindowViewModel>().ButtonActions[0].Action);
            BackTo(shelves);
        }
    });

    /// <summary>Makes one of the workshop's small things if he can pay for any, and first of all what the log asks for.</summary>
    private void Tinker() => Visit<IWorkshopBuildingViewModel>(() =>
    {
        Tap(() => Screen<IHubViewModel>().OpenTab(DrawingTypeEnum.Special));
        IDrawingsViewModel drawings = Screen<IDrawingsViewModel>();
        string errands = string.Concat(QuestLog);
        (string Key, bool IsAsked)[] recipes =
        [
            .. from recipe in drawings.Receipts
               let isAsked = errands.Contains(Read(recipe.Product.NameKey), StringComparison.OrdinalIgnoreCase)
               orderby isAsked descending
               select (recipe.Key, isAsked),
        ];
        foreach ((string key, bool isAsked) in recipes)
        {
            Tap(() => drawings.OnReceiptClick(key));
            IItemCraftWindowViewModel bench = Screen<IItemCraftWindowViewModel>();
            if (CanPay(bench.Price, "a craft"))
            {
                Tap(bench.Craft);
                diary.Did(Deed.Craft);
                hasMadeWhatIsAsked |= isAsked;
                return;
            }

            BackTo(drawings);
        }
    });

    private void MakeVest() => Visit<IWorkshopBuildingViewModel>(() =>
    {
        if (game.Window is IHubState) Tap(() => Screen<IHubViewModel>().OpenTab(DrawingTypeEnum.Armor));
        IDrawingsViewModel drawings = Screen<IDrawingsViewModel>();
        Tap(() => drawings.OnReceiptClick(drawings.Receipts.First(recipe => Read(recipe.Product.NameKey) == "Road Vest").Key));
        if (diary.Omissions.Contains(Deed.Craft)) Tap(Screen<IEquipmentCraftWindowViewModel>().Craft);
    });

    private void StaffManor() => Visit<IManorBuildingViewModel>(() =>
    {
        IManorViewModel manor = Screen<IManorViewModel>();
        Watch(manor.DeliveryTimer);
        foreach (IManorItemInfoViewModel room in manor.ResourcesInfoItems.OrderBy(room => room.ResourceType != ResourceEnum.Fuel))
        {
            while (room.AddWorkersButtonInteractable.Value)
            {
                Tap(room.AddWorker);
                diary.Did(Deed.Staff);
            }
        }
    });

    private void GoShopping() => Visit<IMarketBuildingViewModel>(() =>
    {
        IShopViewModel shop = Screen<IShopViewModel>();
        Watch(shop.DeliveryTimer);
        foreach (ICommonOfferViewModel offer in shop.SoftCommonOffers.ToArray())
        {
            Tap(() => shop.ShowOfferInfo(offer.Id));
            IItemProductInfoWindowViewModel counter = Screen<IItemProductInfoWindowViewModel>();
            int coins = game.Balance(CurrencyEnum.Soft);
            if (CanPay(counter.Price, "an offer")) Tap(counter.Buy);
            BackTo(shop);
            if (game.Balance(CurrencyEnum.Soft) == coins) continue;

            diary.Did(Deed.Purchase);
            return;
        }
    });

    private void DoJob()
    {
        LookAfterHeroes();
        Visit<IAvanpostBuildingViewModel>(() => { });

        bool isDone = false;
        Visit<IMissionsBuildingViewModel>(() => isDone = TryJob());
        if (!isDone) Hunt();
    }

    private bool TryJob()
    {
        IAvailableMissionsWindowViewModel board = game.Get<IAvailableMissionsWindowViewModel>();
        IMissionInfoViewModel job = game.Get<IMissionInfoViewModel>();
        if (job.IsInteractive.Value) Tap(job.BackButtonPressed);
        Watch(game.Get<IAvanpostViewModel>().DeliveryTimer);

        foreach (IAvailableMissionViewModel notice in board.AvailableMissions.Where(notice => !notice.IsLocked).ToArray())
        {
            Tap(notice.ActionButtonPressed);
            if (TryToMan(Screen<IMissionInfoViewModel>()))
            {
                Tap(job.AcceptButtonPressed);
                Tap(board.ActiveMissionsButtonPressed);
                IActiveMissionViewModel running = Screen<IActiveMissionsWindowViewModel>().ActiveMissions.Single();
                Wait(Until(running.CompleteTime));
                Tap(running.CompleteMission);
                diary.Did(Deed.Job);
                return true;
            }

            Tap(job.BackButtonPressed);
        }

        return false;
    }

    /// <summary>Only a crew with every role that is asked for earns the stamp.</summary>
    private bool TryToMan(IMissionInfoViewModel job)
    {
        List<IHero> free = [.. FreeHeroes];
        foreach ((int seat, IRoleViewModel asked) in job.RequireRoles.Index().OrderBy(
            seat => seat.Item.Role.Value == CharacterRoleEnum.Any))
        {
            if (!asked.IsActive.Value) continue;

            CharacterRoleEnum role = asked.Role.Value;
            if (free.Find(hero => role == CharacterRoleEnum.Any || hero.Role.Value == role) is not { } fitting)
            {
                diary.Lacks($"one more {role} for a job");
                return false;
            }

            free.Remove(fitting);
            Tap(job.Heroes[seat].OnPressed);
            Tap(() => Screen<ISelectHeroesViewModel>().OnFreeHeroPress(fitting));
        }

        if (job.CurrentPower.Value < job.RequirePower.Value) diary.Lacks("strength for a job");
        return job.CurrentPower.Value >= job.RequirePower.Value;
    }

    private void FightBout()
    {
        LookAfterHeroes();
        Visit<IArenaBuildingViewModel>(() =>
        {
            IArenaViewModel arena = game.Get<IArenaViewModel>();
            ITimerViewModel refill = game.Get<IPvPEnergyViewModel>().Timer;
            Seat(arena.HeroesSquad);
            Watch(refill);
            if (CanPay(arena.EntryPrice, "a bout")) Tap(arena.StartBattle);
            else Wait(refill.TimeLeft);
        });
    }

    /// <summary>As the countdown on a screen does when it has run out.</summary>
    private void Watch(ITimerViewModel timer)
    {
        if (timer.IsReady) Tap(timer.TimerDone);
    }

    /// <summary>A login brings every delivery that is due, so none may fall due between the pictures that are compared.</summary>
    private void WaitForQuietMinute()
    {
        for (int round = 0; round < Deliveries.Length * 2; round++)
        {
            foreach (ITimerViewModel timer in Deliveries) Watch(timer);
            TimeSpan next = Deliveries.Min(timer => timer.TimeLeft);
            if (next > TimeSpan.FromSeconds(45)) return;

            Wait(next);
        }
    }
}
