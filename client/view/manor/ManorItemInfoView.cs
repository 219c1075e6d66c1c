using Brassfold.Cinderlot.ViewModel.Manor;

namespace Brassfold.Cinderlot.View.Manor;

/// <summary>A row of the manor for one resource, with the stored amount, the production and the workers.</summary>
public sealed class ManorItemInfoView : BaseBindableBehaviour
{
    private Image itemIcon = null!;
    private Image fillImage = null!;
    private GlidingFill fillProgress = null!;
    private TextLabel itemName = null!;
    private TextLabel resurceCapacity = null!;
    private TextLabel fillDuration = null!;
    private TextLabel workers = null!;
    private TextLabel productionLabelText = null!;
    private TextLabel production = null!;
    private ContinuesButton buttonMinus = null!;
    private ContinuesButton buttonPlus = null!;
    private ButtonInfo buttonUpgradeInfo = null!;
    private CommonNewNotificationView newNotificationView = null!;
    private RectTransform workersRect = null!;
    private SceneObject productionObject = null!;
    private IManorItemInfoViewModel viewModel = null!;
    private long shownSeconds;

    /// <summary>The resource that this row shows.</summary>
    public ResourceEnum ResourceType { get; set; }

    public Color FullColor { get; set; }

    public Color FillingColor { get; set; }

    public Color StoppedColor { get; set; }

    public Color IdleColor { get; set; }

    public Color GainColor { get; set; }

    public Color NameColor { get; set; }

    /// <summary>The colour of the progress bar while no worker can be assigned to the resource yet.</summary>
    public Color LockedFill { get; set; }

    public RectTransform WorkersRect => workersRect;

    public RectTransform WorkersButtonRect => buttonPlus.RectTransform;

    public RectTransform UpgradeButtonRect => buttonUpgradeInfo.RectTransform;

    /// <summary>Whether no worker can be assigned to the resource yet.</summary>
    private bool IsLocked => viewModel.MaxWorkers.Value == 0;

    private bool IsFull => viewModel.ResourceValue.Value >= viewModel.ResourceCapacity.Value;

    public void Setup(IManorItemInfoViewModel viewModel)
    {
        this.viewModel = viewModel;
        itemIcon.Sprite = Helper.GetResourceIcon(ResourceType);
        BindText(itemName, ResourceType.GetLocalizationKey());
        BindText(productionLabelText, "manor_label_production");
        newNotificationView.Initialize(viewModel.ManorNewNotification);
        buttonUpgradeInfo.Setup(viewModel.UpgradeStorage, SoundManager);
        BindLocalized(ShowUpgradeButton, viewModel.IsMaxLevel);

        // Not cached, so that a button is disabled immediately when no worker or no slot is left.
        Bind(viewModel.AddWorkersButtonInteractable, canAdd => buttonPlus.Interactable = canAdd, cached: false);
        Bind(viewModel.RemoveWorkersButtonInteractable, canRemove => buttonMinus.Interactable = canRemove, cached: false);
        buttonPlus.OnPress += OnAddWorker;
        buttonMinus.OnPress += viewModel.RemoveWorker;

        BindLocalized(
            Refresh, viewModel.WorkersCount, viewModel.MaxWorkers, viewModel.AddWorkersButtonInteractable, viewModel.ProductionCount,
            viewModel.ResourceCapacity, viewModel.ResourceValue);

        void ShowUpgradeButton()
        {
            bool isMaxLevel = viewModel.IsMaxLevel.Value;
            buttonUpgradeInfo.Interactable = !isMaxLevel;
            buttonUpgradeInfo.SetText(Localization.GetText(isMaxLevel ? "general_maxlvl" : "manor_storage_upgrade"));
        }
    }

    public void OnAddWorker()
    {
        if (viewModel.AddWorkersButtonInteractable.Value) viewModel.AddWorker();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (viewModel.ProductionCount.Value > 0 && IsActiveInCanvas && (long)viewModel.LeftToFill().TotalSeconds != shownSeconds)
            ShowFillDuration();
    }

    private void Refresh()
    {
        float value = viewModel.ResourceValue.Value;
        int capacity = viewModel.ResourceCapacity.Value;
        float gain = viewModel.ProductionCount.Value;
        resurceCapacity.Text = $"{UITextHelper.NumberFormatter.FormatInFull(value)}/{UITextHelper.NumberFormatter.FormatInFull(capacity)}";
        fillProgress.Show(capacity > 0 ? Math.Clamp(value / capacity, 0, 1) : 0);
        fillImage.Sprite = Helper.GetSprite(IsFull ? "kit/bar_fill_warn" : "kit/bar_fill_brass");

        bool canChange = viewModel.AddWorkersButtonInteractable.Value || viewModel.RemoveWorkersButtonInteractable.Value;
        workers.Text = $"{viewModel.WorkersCount.Value}/{viewModel.MaxWorkers.Value}";
        workers.Color = canChange ? Color.White : IdleColor;
        production.Text = $"+{gain:0.#}";
        production.Color = gain <= 0 ? IdleColor : viewModel.SpeedUpActive.Value ? GainColor : Color.White;
        productionObject.SetActive(IsLocked);
        itemName.Color = IsLocked ? FillingColor : NameColor;
        fillImage.Color = IsLocked ? LockedFill : Color.White;
        ShowFillDuration();
    }

    private void ShowFillDuration()
    {
        TimeSpan left = viewModel.ProductionCount.Value > 0 ? viewModel.LeftToFill() : TimeSpan.Zero;
        shownSeconds = (long)left.TotalSeconds;
        (fillDuration.Text, fillDuration.Color) = viewModel switch
        {
            _ when IsLocked => (Localization.GetText("manor_production_unavialable"), FillingColor),
            _ when IsFull => (Localization.GetText("full"), FullColor),
            { ProductionCount.Value: > 0 } =>
                ($"{Localization.GetText("est")} {Helper.GetTimeText(Helper.GetTimeSymbols(Localization), left)}", FillingColor),
            _ => (Localization.GetText("manor_production_stopped"), StoppedColor),
        };
    }
}
