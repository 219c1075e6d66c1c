using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Hospital;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Common.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

// The tavern and the hospital.
internal sealed partial class Newcomer
{
    private void Hire() => Visit<IBarBuildingViewModel>(() =>
    {
        // The hall's lesson has led here already.
        if (game.Window is Model.Fsm.Tavern.TavernEntryState) Tap(Screen<ITavernViewModel>().ShowAvailableMercenaries);
        ITavernRecrutingViewModel guests = Screen<ITavernRecrutingViewModel>();
        Tap(() => guests.HireRecruit(guests.Recruits[0].Id));
        Tap(game.Get<IHirePopupViewModel>().PurchaseForSoft);
        diary.Did(Deed.Hire);
    });

    private void LookAfterHeroes()
    {
        FetchCar();
        if (IsOpen<IHospitalBuildingViewModel>() && game.Get<IHospitalViewModel>().Heroes.Count > 0)
            Visit<IHospitalBuildingViewModel>(Heal);
        Visit<IBarBuildingViewModel>(() =>
        {
            IHero[] squad = [.. FreeHeroes.DistinctBy(hero => hero.Role.Value).Take(Seats)];
            if (squad.Any(HasOutgrownTheTavern)) EnlargeTavern();
            foreach (IHero hero in squad) Coach(hero, share: game.Balance(CurrencyEnum.Exp) / (squad.Length - squad.IndexOf(hero)));
        });
    }

    /// <summary>Pays for one patient if he can, and waits for the others.</summary>
    private void Heal()
    {
        IHospitalViewModel ward = Screen<IHospitalViewModel>();
        if (ward.Heroes is [var first, ..] && CanPay(first.RevivePrice, "healing"))
        {
            Tap(() => ward.Heal(first.Hero));
            if (game.Window is DialogueWithPriceState) Tap(game.Get<IMessageWithPriceModel>().Accept);
        }

        if (ward.Heroes.Count > 0) Wait(ward.Heroes.Max(patient => patient.Timer.TimeLeft));
        Require(ward.Heroes.Count == 0, "The healed stay in bed");
        diary.Did(Deed.Heal);
    }

    private bool HasOutgrownTheTavern(IHero hero) => hero.Level.Value >= game.Get<ITavernUpgradeViewModel>().CurrentMaxHeroLevel.Value;

    private void EnlargeTavern()
    {
        ITavernViewModel hall = Screen<ITavernViewModel>();
        Tap(hall.ShowUpgradeDialog);
        ITavernUpgradeViewModel plans = Screen<ITavernUpgradeViewModel>();
        if (CanPay(plans.UpgradeCost, "the tavern")) Tap(plans.UpgradeSuccess);
        BackTo(hall);
    }

    private void Coach(IHero hero, int share)
    {
        ITavernViewModel hall = Screen<ITavernViewModel>();
        hall.SetCurrentHero(hero);
        Tap(hall.ShowHeroInfo);
        IHeroInfoViewModel sheet = game.Get<IHeroInfoViewModel>();
        BackTo(sheet);

        if (diary.Omissions.Contains(Deed.Tactics)) StudyTactics(sheet);

        Train(hero, sheet, keep: game.Balance(CurrencyEnum.Exp) - share);

        IEnumerable<IHeroEquipmentCellViewModel> slots = sheet.EquipmentCells.Concat(sheet.TalismanCells.Take(sheet.TalismanCount.Value));
        foreach (IHeroEquipmentCellViewModel slot in slots.Where(slot => slot is { EquipmentViewModel.Value: null, HaveItems: true }))
        {
            Tap(slot.EmptyCellClicked);
            if (slot.EquipmentViewModel.Value is null) Tap(Screen<IEquipmentSelectViewModel>().EquipBest);
            if (slot.EquipmentViewModel.Value is not null) diary.Did(Deed.Equip);
            BackTo(sheet);
        }

        BackTo(hall);
    }

    private void Train(IHero hero, IHeroInfoViewModel sheet, int keep)
    {
        while (game.Balance(CurrencyEnum.Exp) > keep)
        {
            if (HasOutgrownTheTavern(hero))
            {
                diary.Lacks("a bigger tavern");
                return;
            }

            if (sheet.MasterLevelUpgradeRequired.Value)
            {
                if (TryPromotion(sheet)) continue;
                return;
            }

            if (!CanPay(sheet.UpgradeHeroPriceViewModel, "training")) return;

            Require(sheet.UpgradeButtonViewModel.IsInteractive.Value, "A level that he can pay for is not for sale");
            Tap(sheet.UpgradeHeroSucess);
            diary.Did(Deed.Train);
        }
    }

    private bool TryPromotion(IHeroInfoViewModel sheet)
    {
        Tap(sheet.UpgradeHeroSucess);
        IHeroPromoteDataItemViewModel card = Screen<IPromoteHeroViewModel>().PromoteHeroDataViewModels[0];
        if (CanPay(card.UpgradePrice, "a promotion")) Tap(card.PromoteHero);
        BackTo(sheet);
        return !sheet.MasterLevelUpgradeRequired.Value;
    }

    private void StudyTactics(IHeroInfoViewModel sheet)
    {
        Tap(sheet.ShowTactics);
        BackTo(sheet);
        diary.Did(Deed.Tactics);
    }

    private void BackTo(IInteractableViewModel screen)
    {
        for (int taps = 0; !screen.IsInteractive.Value; taps++)
        {
            Require(taps < 4, $"There is no way back to {screen.GetType().Name}");
            Tap(game.GoBack);
        }
    }
}
