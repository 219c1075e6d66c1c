/*
 * Presents one class that a promotion offers, and turns clicks into calls on the promotion model.
 * Role and skills are read from the choice on each access, while the price view-model is created
 * once and the label is rebuilt for the current language. PromoteHero first asks the window
 * whether it takes input, then checks the price, and ends in either a promotion request or a
 * toast.
 */
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IHeroPromoteDataItemViewModel
{
    CharacterRoleEnum Role { get; }
    IReadOnlyList<Skill> Skills { get; }

    /// <summary>The icon of the role and the name of the class.</summary>
    IReadOnlyModelItem<string> ClassInfoData { get; }

    IPriceItemViewModel UpgradePrice { get; }

    void ShowSkillInfo(int index);
    void PromoteHero();
}

/// <summary>View-model of a class to which the hero can be promoted.</summary>
public sealed class HeroPromoteDataItemViewModel : BaseBindable, IHeroPromoteDataItemViewModel
{
    private readonly IInteractableViewModel window;
    private readonly IPromoteHeroData choice;
    private readonly IPromoteHeroModel promotion;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ModelItem<string> classInfo = new("");

    public HeroPromoteDataItemViewModel(
        IInteractableViewModel window, IPromoteHeroData choice, IPromoteHeroModel promotion, IToastNotificationsViewModelInternal toasts,
        ILocalization localization, IPriceItemViewModelFactory prices)
    {
        this.window = window;
        this.choice = choice;
        this.promotion = promotion;
        this.toasts = toasts;
        UpgradePrice = Own(prices.GetPriceItemViewModel(choice.UpgradePrice));
        // Bound to the language because the label contains localized text. Set only once, it would
        // keep the old language after a switch.
        BindWithoutArgument(
            localization.Language,
            () => classInfo.Set(Helper.GetRoleClassNameIcon(choice.Role, "classname_" + choice.Class, localization)));
    }

    public CharacterRoleEnum Role => choice.Role;
    public IReadOnlyList<Skill> Skills => choice.Skills;
    public IReadOnlyModelItem<string> ClassInfoData => classInfo;
    public IPriceItemViewModel UpgradePrice { get; }

    public void ShowSkillInfo(int index)
    {
        // Select the skill before opening the window, because ShowSkillInfoWindow takes no
        // argument. The index must lie within Skills.
        promotion.SetCurrentCreatureSkillInfo(Skills[index]);
        promotion.ShowSkillInfoWindow();
    }

    public void PromoteHero()
    {
        // Ignore the second click of a double click, because the first one has already requested the promotion.
        if (!window.TakesInput()) return;

        // The price is checked at the click, so a balance that changed after the window opened
        // counts.
        if (UpgradePrice.CanPayPrice.Value) promotion.PromoteHero(choice.Class);
        else toasts.AddNotStackableToast("not_enough_resources", this);
    }
}
