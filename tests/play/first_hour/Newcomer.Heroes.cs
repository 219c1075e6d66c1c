/*
 * Hires, heals, trains and equips heroes by pressing what is on the screen. LookAfterHeroes makes
 * the round: patients first, then one hero of each role, whom Coach trains with a share of the
 * experience and then dresses. Coach, Dress and TryPromotion end with BackTo, because the next
 * step presses something in the window to which they return. CanPay guards healing, training,
 * promotion and the tavern's upgrade, so a lack of means skips the step and the round goes on.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Hospital;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Common.ViewModel.Fsm;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

// The tavern and the hospital.
internal sealed partial class Newcomer
{
    private void Hire() => Visit<IBarBuildingViewModel>(() =>
    {
        // The hall's lesson has led here already.
        if (game.Window is TavernEntryState) Press("hire");
        Press(hand.See<RecruitView>()[0].ActionButtonRect);
        Press(hand.See<HirePopupView>().Single().SoftPaymentOptionBuyButtonInfo.RectTransform);
        diary.Did(Deed.Hire);
    });

    private void LookAfterHeroes()
    {
        FetchCar();
        if (IsOpen<IHospitalBuildingViewModel>() && game.Get<IHospitalViewModel>().Heroes.Count > 0)
            Visit<IHospitalBuildingViewModel>(Heal);
        Visit<IBarBuildingViewModel>(() =>
        {
            // The first free hero of each role is taken, so a second one of the same role is not
            // trained here.
            IHero[] squad = [.. FreeHeroes.DistinctBy(hero => hero.Role.Value).Take(Seats)];
            if (squad.Any(HasOutgrownTheTavern)) EnlargeTavern();
            // The share is worked out anew for each hero from what is left. With 300 experience
            // and three heroes the first may use 300 / 3 = 100; if he uses only 40, the second
            // gets 260 / 2 = 130.
            foreach (IHero hero in squad) Coach(hero, share: game.Balance(CurrencyEnum.Exp) / (squad.Length - squad.IndexOf(hero)));
        });
    }

    /// <summary>Pays for one patient if he can, and waits for the others.</summary>
    private void Heal()
    {
        IHospitalViewModel ward = game.Get<IHospitalViewModel>();
        if (ward.Heroes is [var first, ..] && CanPay(first.RevivePrice, "healing") && hand.Sees("hospital_heal_merc"))
        {
            Press("hospital_heal_merc");
            if (game.Window is DialogueWithPriceState) Press(game.Get<IDialogueWithPriceViewModel>().AcceptButtonText.Value);
        }

        // Waiting for the longest timer covers all patients at once. The count is checked first
        // because Max fails on an empty ward.
        if (ward.Heroes.Count > 0) Wait(ward.Heroes.Max(patient => patient.Timer.TimeLeft) + Glance);
        Require(ward.Heroes.Count == 0, "The healed stay in bed");
        diary.Did(Deed.Heal);
    }

    private bool HasOutgrownTheTavern(IHero hero) => hero.Level.Value >= game.Get<ITavernUpgradeViewModel>().CurrentMaxHeroLevel.Value;

    private void EnlargeTavern()
    {
        Press("bar_upgrade_button");
        if (CanPay(game.Get<ITavernUpgradeViewModel>().UpgradeCost, "the tavern")) Press("general_button_upgrade");
        BackTo<TavernEntryState>();
    }

    private void Coach(IHero hero, int share)
    {
        Press(NameOf(hero, hand.See<BarHeroItemView>().Single(row => row.CurrentHero == hero)), hero.Name);
        IHeroInfoViewModel sheet = game.Get<IHeroInfoViewModel>();
        BackTo<IHeroInfoDialogState>();

        Train(hero, sheet, keep: game.Balance(CurrencyEnum.Exp) - share);
        // The cells are read again on every pass, since dressing one changes which of them still
        // offer a choice. The limit of ten ends the loop even if a cell goes on offering one.
        for (int pieces = 0; pieces < 10 && Array.Find(hand.See<HeroEquipmentCell>(), cell => cell.HasChoice) is { } slot; pieces++)
            Dress(slot);
        BackTo<TavernEntryState>();
    }

    private static TextLabel NameOf(IHero hero, Component row) => row.GetAllInChildren<TextLabel>().First(label => label.Text == hero.Name);

    private void Dress(HeroEquipmentCell slot)
    {
        Press(slot);
        if (hand.Sees("tavern_equipmentselect_button_equipbest")) Press("tavern_equipmentselect_button_equipbest");
        diary.Did(Deed.Equip);
        BackTo<IHeroInfoDialogState>();
    }

    private void Train(IHero hero, IHeroInfoViewModel sheet, int keep)
    {
        // The limit is tested before a purchase, not after it, so the last one may go below it:
        // with 300 experience, 200 to keep and a price of 60, the balance goes to 240 and then to
        // 180.
        while (game.Balance(CurrencyEnum.Exp) > keep)
        {
            if (HasOutgrownTheTavern(hero))
            {
                diary.Lacks("a bigger tavern");
                return;
            }

            if (sheet.MasterLevelUpgradeRequired.Value)
            {
                // A promotion that fails must end the training, or the loop would try the same one
                // forever.
                if (TryPromotion(sheet)) continue;
                return;
            }

            if (!CanPay(sheet.UpgradeHeroPriceViewModel, "training")) return;

            Press("upgrade", hand.See<HeroInfoView>().Single());
            diary.Did(Deed.Train);
        }
    }

    private bool TryPromotion(IHeroInfoViewModel sheet)
    {
        Press("promote", hand.See<HeroInfoView>().Single());
        if (CanPay(game.Get<IPromoteHeroViewModel>().PromoteHeroDataViewModels[0].UpgradePrice, "a promotion"))
            Press("promote", hand.See<PromoteHeroView>().Single());
        BackTo<IHeroInfoDialogState>();
        // The sheet tells whether the promotion happened, so an unaffordable one and one without
        // effect both give false.
        return !sheet.MasterLevelUpgradeRequired.Value;
    }

    private void BackTo<TState>()
    {
        // Presses nothing if the window is already the right one. Otherwise it goes back at most
        // five times and looks at the window after each press.
        for (int presses = 0; game.Window is not TState; presses++)
        {
            Require(presses < 5, $"There is no way back to {typeof(TState).Name}");
            GoBack();
        }
    }
}
