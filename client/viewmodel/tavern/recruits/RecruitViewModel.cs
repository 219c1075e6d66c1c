/*
 * Wraps one recruit for display: plain properties are read from the model on each access, while
 * the stat ranges, both prices and the new marker get view-models in the constructor. The prices
 * and the marker are owned by this object, so their lifetime ends with it. Code that outlives the
 * list of recruits should therefore hold on to the id or the model, not to this object.
 */
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IRecruitViewModel
{
    /// <summary>
    /// Links this view-model to the model. The recruiting screen finds the clicked recruit by it,
    /// and the hire window passes it to the tavern model to select the recruit.
    /// </summary>
    ulong Id { get; }
    string ClassKey { get; }
    string AppearanceKey { get; }
    RarityEnum Rarity { get; }
    string Name { get; }
    CharacterRoleEnum Role { get; }
    IReadOnlyList<IStatIntervalViewModel> Stats { get; }
    IReadOnlyDictionary<StatType, decimal> StatChances { get; }
    decimal PowerMin { get; }
    decimal PowerMax { get; }
    IReadOnlyList<Skill> Skills { get; }
    IPriceItemViewModel HirePriceSoft { get; }
    IPriceItemViewModel HirePriceHard { get; }
    INewNotificationViewModel NewNotification { get; }
}

/// <summary>View-model of a recruit, with the ranges of his stats and his prices in coins and gems.</summary>
public sealed class RecruitViewModel : BaseBindable, IRecruitViewModel
{
    private readonly IRecruit recruit;

    public RecruitViewModel(IRecruit recruit, INewNotificationProvider markers, IPriceItemViewModelFactory prices)
    {
        this.recruit = recruit;
        // The ranges are wrapped once, so the list keeps its length and order for the lifetime of
        // the view-model.
        Stats = [.. recruit.Stats.Select(range => new StatIntervalViewModel(range))];
        HirePriceSoft = Own(prices.GetPriceItemViewModel(recruit.HirePriceSoft));
        HirePriceHard = Own(prices.GetPriceItemViewModel(recruit.HirePriceHard));

        // Remove the marker only at the second display of the recruit, because opening the screen already counts as the first one.
        NewNotification = Own(new NewNotificationViewModel(markers, recruit.EntityType, count: 2, key => key == recruit.EntityKey));
    }

    public ulong Id => recruit.Id;
    public string ClassKey => recruit.ClassKey;
    public string AppearanceKey => recruit.AppearanceKey;
    public RarityEnum Rarity => recruit.Rarity;
    public string Name => recruit.Name;
    public CharacterRoleEnum Role => recruit.Role;
    public IReadOnlyList<IStatIntervalViewModel> Stats { get; }
    public IReadOnlyDictionary<StatType, decimal> StatChances => recruit.StatChances;
    public decimal PowerMin => recruit.PowerMin;
    public decimal PowerMax => recruit.PowerMax;
    public IReadOnlyList<Skill> Skills => recruit.Skills;
    public IPriceItemViewModel HirePriceSoft { get; }
    public IPriceItemViewModel HirePriceHard { get; }
    public INewNotificationViewModel NewNotification { get; }
}
