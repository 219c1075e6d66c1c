/*
 * Runs the player's errands in the town's buildings, each inside a Visit that enters the building,
 * does the business and clicks back to the town. Every click goes through Press, which also moves
 * the clock, compares the client with the server and follows any tutorial that appears. The window
 * can therefore differ from the expected one after any click, so several methods check it or go
 * back first. Jobs and arena bouts start with ImproveHeroes, since both draw their squads from the
 * free heroes. What the player cannot afford or staff goes into the diary as a shortage.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.View.Avanpost.Missions;
using Brassfold.Cinderlot.View.Manor;
using Brassfold.Cinderlot.View.Workshop;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using IShopViewModel = Brassfold.Cinderlot.ViewModel.Shop.IShopViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

// Opens chests, crafts items, assigns workers, buys offers, completes missions and fights in the arena.
internal abstract partial class AutoPlayer
{
    /// <summary>Opens one chest of each kind.</summary>
    protected void OpenChests() => Visit<IWarehouseBuildingViewModel>(() =>
    {
        Do(() => Ui.PressImage("wooden-crate"), "the stores");
        IWarehouseViewModel shelves = Game.Get<IWarehouseViewModel>();
        // The keys are copied before the first chest is opened, because opening changes the
        // shelves. Each chest is then looked up again by its key.
        string[] chests = [.. shelves.CurrentItems.Where(item => item.EnumType == InventoryItemEnum.Chest).Select(item => item.Key)];
        foreach (string key in chests.Distinct())
        {
            IInventoryItemViewModel chest = shelves.CurrentItems.First(item => item.Key == key);
            // CellOf gives null for a grid that does not hold the chest, so the first other result
            // is the cell to click.
            Press(Ui.See<LongGrid>().Select(grid => grid.CellOf(chest)).First(cell => cell is not null)!, key);
            Press(Game.Get<IWarehouseItemInfoWindowViewModel>().ButtonActions[0].TextKey);
            BackTo<Model.Fsm.Warehouse.IWarehouseEntryState>();
        }
    });

    /// <summary>
    /// Does nothing if a window other than the hub is already open, for example after a tutorial.
    /// </summary>
    protected void OpenDrawings(DrawingTypeEnum kind)
    {
        if (Game.Window is IHubState) Press(Ui.See<HubButtonView>().Single(door => door.Category == kind), $"{kind}");
    }

    protected void CraftVest() => Visit<IWorkshopBuildingViewModel>(() =>
    {
        OpenDrawings(DrawingTypeEnum.Armor);
        Press("armor_road_vest_name");

        // The long tutorial opens the list of rarities. The lowest rarity is already selected, so the player only closes the list.
        if (Game.Window is IRaritySelectState) GoBack();
        // The reaction to a craft result already records the action, so a vest crafted during a
        // tutorial is not crafted again here.
        if (Diary.MissingActions.Contains(PlayerAction.Craft)) Press("general_craft");
    });

    protected void AddWorkers() => Visit<IManorBuildingViewModel>(() =>
    {
        // False sorts before true, so the fuel room comes first and takes workers until its button
        // is disabled. The other rooms get what remains.
        foreach (ManorItemInfoView room in Ui.See<ManorItemInfoView>().OrderBy(room => room.ResourceType != ResourceEnum.Fuel))
        {
            IManorItemInfoViewModel work =
                Game.Get<IManorViewModel>().ResourcesInfoItems.Single(each => each.ResourceType == room.ResourceType);
            while (work.AddWorkersButtonInteractable.Value)
            {
                Press(room.WorkersButtonRect, $"a worker for {room.ResourceType}");
                Diary.RecordAction(PlayerAction.AddWorker);
            }
        }
    });

    protected void UpgradeStorage(ResourceEnum resource) => Visit<IManorBuildingViewModel>(() =>
    {
        Press(Ui.See<ManorItemInfoView>().Single(room => room.ResourceType == resource).UpgradeButtonRect, $"the store of {resource}");
        // Single throws unless exactly one popup is open, so this fails at once if the click
        // before it opened none.
        Press("manor_storage_upgrade", Ui.See<ManorStorageUpgradePopupView>().Single());
    });

    /// <summary>Crafts a quest item, such as a medkit.</summary>
    protected void Craft(string item) => Visit<IWorkshopBuildingViewModel>(() =>
    {
        OpenDrawings(DrawingTypeEnum.Special);
        Press($"{item}_name");
        if (Game.Window is not IDrawingsState) Press("workshop_itemcraft_craft_x1"); // otherwise, a tutorial has already clicked the button
        Diary.RecordAction(PlayerAction.Craft);
    });

    /// <summary>
    /// Buys at most one offer. A purchase is recognised by a changed soft balance: with 100 coins
    /// and a price of 30, the balance drops to 70 and the visit ends. If it stays at 100, the
    /// player tries the next offer.
    /// </summary>
    protected void GoShopping() => Visit<IMarketBuildingViewModel>(() =>
    {
        foreach (ICommonOfferViewModel offer in Game.Get<IShopViewModel>().SoftCommonOffers.ToArray())
        {
            Press(offer.NameKey);
            int coins = Game.Balance(CurrencyEnum.Soft);
            if (CanPay(Game.Get<IItemProductInfoWindowViewModel>().Price, "an offer")) Press("buy");
            BackTo<Model.Fsm.Shop.IShopEntryState>();
            if (Game.Balance(CurrencyEnum.Soft) == coins) continue;

            Diary.RecordAction(PlayerAction.Purchase);
            return;
        }
    });

    /// <summary>Completes the first mission on the board for which the player has suitable heroes.</summary>
    protected bool TryJobs()
    {
        ImproveHeroes();
        // This visit has no business of its own, but entering the building still runs the
        // reactions to whatever opens there.
        Visit<IAvanpostBuildingViewModel>(() => { });

        bool isDone = false;
        Visit<IMissionsBuildingViewModel>(() => isDone = TryJob());
        return isDone;
    }

    protected bool TryJob()
    {
        BackTo<Model.Fsm.Avanpost.Missions.IAvailableMissionsState>(); // the board's tutorial ends in the window of the first mission
        IAvailableMissionsWindowViewModel board = Game.Get<IAvailableMissionsWindowViewModel>();
        for (int place = 0; place < board.AvailableMissions.Count; place++)
        {
            if (board.AvailableMissions[place].IsLocked) continue;

            // The same index selects the view-model and the view, so locked missions are skipped
            // without being removed from the count.
            Press(Ui.See<AvailableMissionView>()[place].ActionButtonRect, $"job {place}");
            if (TryToFillSquad(Game.Get<IMissionInfoViewModel>()))
            {
                Press("jobsboard_squad_send");
                if (Ui.Sees("jobsboard_show_active_missions")) Press("jobsboard_show_active_missions");
                // Single requires that no other mission is running. The extra click time puts the
                // clock past the completion time before the player collects the result.
                Wait(Until(Game.Get<IActiveMissionsWindowViewModel>().ActiveMissions.Single().CompleteTime) + ClickTime);
                Press("jobsboard_mission_complete");
                Diary.RecordAction(PlayerAction.Job);
                return true;
            }

            // A failed attempt leaves the mission's window open, and the next mission can only be
            // clicked on the board.
            BackTo<Model.Fsm.Avanpost.Missions.IAvailableMissionsState>();
        }

        return false;
    }

    /// <summary>Selects heroes for a mission. The player earns a stamp only if the squad has all required roles.</summary>
    protected bool TryToFillSquad(IMissionInfoViewModel job)
    {
        List<IHero> free = [.. FreeHeroes];
        // Index keeps each seat's original number, which the panels need after sorting. Seats for
        // any role come last: with the seats Any and Support and two free heroes of which one is a
        // support, filling Any first could use up the only support.
        foreach ((int seat, IRoleViewModel requirement) in job.RequireRoles.Index()
            .OrderBy(seat => seat.Item.Role.Value == CharacterRoleEnum.Any))
        {
            if (!requirement.IsActive.Value) continue;

            CharacterRoleEnum role = requirement.Role.Value;
            // The list keeps the order of FreeHeroes, so the first match is the strongest hero
            // with that role. Removing him below keeps him from being chosen for a second seat.
            if (free.Find(hero => role == CharacterRoleEnum.Any || hero.Role.Value == role) is not { } fitting)
            {
                Diary.RecordShortage($"one more {role} for a job");
                return false;
            }

            free.Remove(fitting);
            Press("expedition_choose_merc", Ui.See<MissionInfoView>().Single().HeroPanels[seat]);
            Choose(fitting);
        }

        if (job.CurrentPower.Value < job.RequirePower.Value) Diary.RecordShortage("strength for a job");
        // The power is read after the last seat is filled, and a squad that exactly equals the
        // requirement is sent.
        return job.CurrentPower.Value >= job.RequirePower.Value;
    }

    /// <summary>
    /// Fights one bout or, if the entry price is too high, only waits for the energy timer, so that
    /// a later call can fight. The battle itself is played by the reactions inside Press, which
    /// also record it in the diary.
    /// </summary>
    protected void FightInArena()
    {
        ImproveHeroes();
        Visit<IArenaBuildingViewModel>(() =>
        {
            // If the tutorial has opened the shop of the arena, the player closes the shop.
            BackTo<Model.Fsm.Arena.IArenaEntryState>();
            FillSeats();
            if (CanPay(Game.Get<IArenaViewModel>().EntryPrice, "a bout")) Press("arena_fight_button_label");
            else Wait(Game.Get<IPvPEnergyViewModel>().Timer.TimeLeft + ClickTime);
        });
    }
}
