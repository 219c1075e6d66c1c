/*
 * Runs the errands in the warehouse, workshop, manor, shop, outpost and arena. Each one is an
 * action handed to Visit, and it presses the same controls that a player would. Whether something
 * can be had is decided by CanPay or by the view model's own flags, and BackTo restores the list
 * before the next entry is tried. Successes go into the diary, whose gaps keep Play running. The
 * jobs and the arena need fit heroes, so LookAfterHeroes comes before them, and a job that cannot
 * be manned ends in a hunt.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.View.Avanpost.Missions;
using Brassfold.Cinderlot.View.Manor;
using Brassfold.Cinderlot.View.Workshop;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Manor;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Warehouse;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;
using IShopViewModel = Brassfold.Cinderlot.ViewModel.Shop.IShopViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

// The other buildings.
internal sealed partial class Newcomer
{
    /// <summary>
    /// Set by Tinker and read by RunErrand, which goes on hunting for materials until the thing
    /// that the log asks for has been made.
    /// </summary>
    private bool hasMadeWhatIsAsked;

    /// <summary>Opens one of each thing that can be opened.</summary>
    private void SortLoot() => Visit<IWarehouseBuildingViewModel>(() =>
    {
        Do(() => hand.PressPicture("wooden-crate"), "the stores");
        IWarehouseViewModel shelves = game.Get<IWarehouseViewModel>();
        // The keys are copied before anything is opened, because opening changes the shelves.
        // Kinds of chest that first appear during the loop are left for another visit.
        string[] chests = [.. shelves.CurrentItems.Where(item => item.EnumType == InventoryItemEnum.Chest).Select(item => item.Key)];
        foreach (string key in chests.Distinct())
        {
            // The item is looked up again by key, since an earlier chest may have changed the
            // list.
            IInventoryItemViewModel thing = shelves.CurrentItems.First(item => item.Key == key);
            // Each grid is asked for the cell of the item, and those that do not hold it answer
            // null.
            Press(hand.See<LongGrid>().Select(grid => grid.CellOf(thing)).First(cell => cell is not null)!, key);
            Press(game.Get<IWarehouseItemInfoWindowViewModel>().ButtonActions[0].ActionKey);
            BackTo<Model.Fsm.Warehouse.IWarehouseEntryState>();
        }
    });

    /// <summary>Makes one of the workshop's small things if he can pay for any, and first of all what the log asks for.</summary>
    private void Tinker() => Visit<IWorkshopBuildingViewModel>(() =>
    {
        OpenDrawings(DrawingTypeEnum.Special);
        string errands = string.Concat(QuestLog);
        (string Name, bool IsAsked)[] recipes =
        [
            .. from recipe in game.Get<IDrawingsViewModel>().Receipts
               let isAsked = errands.Contains(Read(recipe.Product.NameKey), StringComparison.OrdinalIgnoreCase)
               orderby isAsked descending
               select (recipe.Product.NameKey, isAsked),
        ];
        // What is asked for comes first, because true sorts before false in descending order. The
        // first recipe that he can pay for ends the visit; if there is none, nothing is made.
        foreach ((string name, bool isAsked) in recipes)
        {
            Press(name);
            if (CanPay(game.Get<IItemCraftWindowViewModel>().Price, "a craft"))
            {
                Press("workshop_itemcraft_craft_x1");
                diary.Did(Deed.Craft);
                // The flag is only ever raised here, so a later craft that nobody asked for does
                // not clear it.
                hasMadeWhatIsAsked |= isAsked;
                return;
            }

            BackTo<IDrawingsState>();
        }
    });

    private void OpenDrawings(DrawingTypeEnum kind)
    {
        // Does nothing outside the hub, so it may also be called when the drawings are open
        // already.
        if (game.Window is IHubState) Press(hand.See<HubButtonView>().Single(door => door.Category == kind), $"{kind}");
    }

    private void MakeVest() => Visit<IWorkshopBuildingViewModel>(() =>
    {
        OpenDrawings(DrawingTypeEnum.Armor);
        Press("armor_road_vest_name");

        // The lesson opens the grades, of which the plainest is chosen already.
        if (game.Window is IRaritySelectState) GoBack();
        if (diary.Omissions.Contains(Deed.Craft)) Press("general_craft");
    });

    private void StaffManor() => Visit<IManorBuildingViewModel>(() =>
    {
        // False sorts before true, so the fuel room comes first and gets its workers while there
        // are still some to give.
        foreach (ManorItemInfoView room in hand.See<ManorItemInfoView>().OrderBy(room => room.ResourceType != ResourceEnum.Fuel))
        {
            IManorItemInfoViewModel work =
                game.Get<IManorViewModel>().ResourcesInfoItems.Single(each => each.ResourceType == room.ResourceType);
            while (work.AddWorkersButtonInteractable.Value)
            {
                Press(room.WorkersButtonRect, $"a worker for {room.ResourceType}");
                diary.Did(Deed.Staff);
            }
        }
    });

    private void GoShopping() => Visit<IMarketBuildingViewModel>(() =>
    {
        // Works on a copy, as buying may change the list of offers.
        foreach (ICommonOfferViewModel offer in game.Get<IShopViewModel>().SoftCommonOffers.ToArray())
        {
            Press(offer.NameKey);
            int coins = game.Balance(CurrencyEnum.Soft);
            if (CanPay(game.Get<IItemProductInfoWindowViewModel>().Price, "an offer")) Press("buy");
            BackTo<Model.Fsm.Shop.IShopEntryState>();
            // The coins tell whether the purchase went through. If they are unchanged, the next
            // offer is tried; the first one that costs something ends the shopping.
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
        // The same index is used for the model's list and for the views on the screen, so both
        // must be in the same order.
        for (int place = 0; place < board.AvailableMissions.Count; place++)
        {
            if (board.AvailableMissions[place].IsLocked) continue;

            Press(hand.See<AvailableMissionView>()[place].ActionButtonRect, $"job {place}");
            if (TryToMan(game.Get<IMissionInfoViewModel>()))
            {
                Press("jobsboard_squad_send");
                if (hand.Sees("jobsboard_show_active_missions")) Press("jobsboard_show_active_missions");
                // The job is waited for to its end. Single also checks that no other job is
                // running.
                Wait(Until(game.Get<IActiveMissionsWindowViewModel>().ActiveMissions.Single().CompleteTime) + Glance);
                Press("jobsboard_mission_complete");
                diary.Did(Deed.Job);
                return true;
            }

            BackTo<Model.Fsm.Avanpost.Missions.IAvailableMissionsState>();
        }

        return false;
    }

    /// <summary>Only a crew with every role that is asked for earns the stamp.</summary>
    private bool TryToMan(IMissionInfoViewModel job)
    {
        List<IHero> free = [.. FreeHeroes];
        // Seats with a fixed role are filled before those that take anyone. If the seats are "any"
        // and "A" and the free heroes are an A and a B, the A goes to his own seat and the B to
        // the other; in the given order the A would be used up by the first seat. Index keeps the
        // seat's number, which is needed to find its panel after the sorting.
        foreach ((int seat, IRoleViewModel asked) in job.RequireRoles.Index()
            .OrderBy(seat => seat.Item.Role.Value == CharacterRoleEnum.Any))
        {
            // Inactive seats need nobody.
            if (!asked.IsActive.Value) continue;

            CharacterRoleEnum role = asked.Role.Value;
            if (free.Find(hero => role == CharacterRoleEnum.Any || hero.Role.Value == role) is not { } fitting)
            {
                diary.Lacks($"one more {role} for a job");
                return false;
            }

            free.Remove(fitting);
            Press("expedition_choose_merc", hand.See<MissionInfoView>().Single().HeroPanels[seat]);
            Choose(fitting);
        }

        if (job.CurrentPower.Value < job.RequirePower.Value) diary.Lacks("strength for a job");
        return job.CurrentPower.Value >= job.RequirePower.Value;
    }

    private void FightBout()
    {
        LookAfterHeroes();
        Visit<IArenaBuildingViewModel>(() =>
        {
            // The lesson has shown him the shop.
            BackTo<Model.Fsm.Arena.IArenaEntryState>();
            Seat();
            // If he cannot pay, he only waits for the energy. The errand then ends without a bout
            // and is chosen again while the log still names the arena.
            if (CanPay(game.Get<IArenaViewModel>().EntryPrice, "a bout")) Press("arena_fight_button_label");
            else Wait(game.Get<IPvPEnergyViewModel>().Timer.TimeLeft + Glance);
        });
    }
}
