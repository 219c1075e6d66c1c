using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Lists the reward that the player has received. When the player takes it, the money flies to its counters.</summary>
public sealed class CommonRewardView : InteractableView
{
    private readonly List<Component> shown = [];
    private readonly List<(ICurrencyInfo Money, RewardObjectView Row)> currencyRewards = [];

    private TextLabel placehodler = null!;
    private RewardObjectView fame = null!;
    private RewardObjectView faction = null!;
    private RewardObjectView currency = null!;
    private RewardHeroView heroTemplate = null!;
    private CellContentView cellContent = null!;
    private GridLayout amounts = null!;
    private SceneObject goods = null!;
    private TextLabel loneName = null!;
    private ButtonInfo takeButton = null!;

    private RewardProceduralWindowAnimationView Window => Get<RewardProceduralWindowAnimationView>()!;

    [Inject]
    public void Initialize(ICommonRewardCanvasViewModel viewModel, ICurrencyRecieverMediatorViewModel counters)
    {
        base.Initialize(viewModel);
        Bind(viewModel.CurrentReward, OnRewardChanged, cached: false);
        BindLocalized(() => placehodler.Text = Localization.GetText(TitleKey(viewModel.CurrentReward.Value)), viewModel.CurrentReward);
        BindButton(takeButton, "general_take", () =>
        {
            foreach ((ICurrencyInfo money, RewardObjectView row) in currencyRewards)
                counters.Recieve(new FlyingCurrenciesInfo(money.Type, money.Amount) { Source = row.IconTransform.Position });
            viewModel.TakeButton();
        });
    }

    protected override void SetActive(bool value)
    {
        if (value) Window.ShowWindow();
        else Window.HideWindow();
    }

    private static string TitleKey(IRewardResultViewModel? reward) => reward switch
    {
        { IsTutorial: true, Items: [IModItemViewModel] } => "reward_label_tutorial_mod",
        { IsTutorial: true } => "reward_label_tutorial",
        { HeaderKey: { Length: > 0 } key } => key,
        _ => "reward_label_main",
    };

    private void OnRewardChanged(IRewardResultViewModel? reward)
    {
        if (reward is null) return;

        foreach (Component old in shown) old.Owner.DestroyNow();
        shown.Clear();
        currencyRewards.Clear();

        fame.Owner.SetActive(reward.Fame != 0);
        fame.Set(null, reward.Fame, reward.FameLevelReached);
        faction.Owner.SetActive(reward.Faction is not null);
        if (reward.Faction is { } standing)
            faction.Set($"text/{standing.Key}", standing.Value, reward.FactionLevelReached, standing.Key);

        foreach (IHero hero in reward.Heroes) Add(heroTemplate).Initialize(hero);
        foreach (ICellContentBaseViewModel item in reward.Items) Add(cellContent).Initialize(item);
        foreach (ICurrencyInfo money in reward.Currency)
            currencyRewards.Add((money, AddRow(money.Type, $"Textures/Icons/Currencies/{money.Type.LowerName()}", money.Amount)));
        foreach (IResourceInfo stock in reward.Resources) AddRow(stock.Type, Helper.GetResourceIconPath(stock.Type), stock.Amount);
        if (shown is [RewardObjectView only])
        {
            only.ShowAsOnlyReward();
            (amounts.Columns, amounts.FillsWidth) = (1, true);
        }
        else
        {
            (amounts.Columns, amounts.FillsWidth) = (0, false);
        }

        // A single item needs its name, because players may not recognise it by its image alone.
        var lone = reward.Heroes.Count == 0 && reward.Items.Count == 1 ? reward.Items[0] as ICellContentNameViewModel : null;
        loneName.Owner.SetActive(lone is not null);
        if (lone is not null) loneName.Text = Localization.GetText(lone.NameKey);

        // An empty block would still add a gap to the column, so hide it.
        goods.SetActive(reward.Heroes.Count + reward.Items.Count > 0);
        foreach (Component template in new Component[] { fame, heroTemplate, cellContent, currency })
            template.Transform.Parent!.Owner.SetActive(template.Transform.Parent.Children.Any(child => child.Owner.Active));
    }

    private RewardObjectView AddRow<T>(T kind, string iconPath, int amount) where T : struct, Enum
    {
        RewardObjectView row = Add(currency);
        row.Set(iconPath, amount, symbol: kind.LowerName());
        return row;
    }

    private T Add<T>(T template) where T : Component
    {
        T copy = template.Clone();
        shown.Add(copy);
        return copy;
    }
}
