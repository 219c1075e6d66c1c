using Brassfold.Cinderlot.ViewModel.Map.FuelDistillationPopup;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The window in which the player turns salvage into fuel. The tank fills only when the progress bar is full.</summary>
public sealed class FuelDistillationPopupView : DefaultAnimatedView
{
    private const float FillDuration = 1.5f;
    private const float FuelAddedLife = 2;
    private const float FuelAddedRise = 30;

    private readonly ContinuesPath brewing = new();
    private readonly ContinuesPath addedFading = new();

    private TextLabel titleText = null!;
    private DistillChestView[] distillChestViews = null!;
    private Image progressBar = null!;
    private TextLabel progressText = null!;
    private Image tankBar = null!;
    private TextLabel tankText = null!;
    private TextLabel fuelAddedText = null!;
    private ButtonInfo backButton = null!;
    private ButtonInfo distillAllButton = null!;

    [SetByCode]
    private IFuelDistillationPopupViewModel viewModel = null!;

    private int distilledFuel;

    [Inject]
    public void Initialize(IFuelDistillationPopupViewModel distillation)
    {
        viewModel = distillation;
        base.Initialize(distillation);
        foreach ((DistillChestView view, IDistillChestViewModel chest) in distillChestViews.Zip(distillation.DistillChests))
            view.Initialize(chest);

        BindText(titleText, "map_fueldistillation_label_main");
        BindButton(backButton, "close", distillation.Close);
        BindButton(distillAllButton, "map_fueldistillation_button_distillall", distillation.DistillAll);
        Bind(distillation.IsDistillAllInteractive, distillAllButton.SetInteractable);

        // Do not show the initial value, because this fuel was brewed earlier, for example on the previous trip.
        Bind(distillation.DistilledFuel, ShowBrewing, cached: false, invokeOnStart: false);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        brewing.Update();
        addedFading.Update();
    }

    protected override void SetActive(bool value)
    {
        base.SetActive(value);
        if (!value) return;

        brewing.Clear();
        addedFading.Clear();
        fuelAddedText.Enabled = false;
        ShowTank(viewModel.CurrentFuel.Value);
        ShowProgress(0);
    }

    private void ShowBrewing(int fuel)
    {
        if (fuel == 0 || !IsActiveInCanvas) return;

        if (brewing.Count > 0)
        {
            // End the previous animation early and show its result.
            brewing.Clear();
            ShowTank(viewModel.CurrentFuel.Value - fuel);
            ShowAdded(distilledFuel);
        }

        distilledFuel = fuel;
        brewing.Add(FillDuration, ShowProgress).Add(() => ShowTank(viewModel.CurrentFuel.Value)).Add(() => ShowAdded(fuel));
    }

    private void ShowAdded(int fuel)
    {
        addedFading.Clear();
        fuelAddedText.Enabled = true;
        fuelAddedText.Text = $"+{fuel}";
        addedFading
            .Add(FuelAddedLife, share => (fuelAddedText.Alpha, fuelAddedText.Transform.Shift) = (1 - share, new(0, -FuelAddedRise * share)))
            .Add(() => fuelAddedText.Enabled = false);
    }

    private void ShowTank(int fuel)
    {
        tankBar.FillAmount = (float)fuel / viewModel.MaxFuel.Value;
        tankText.Text = $"{fuel}/{viewModel.MaxFuel.Value}";
    }

    private void ShowProgress(float share)
    {
        progressBar.FillAmount = share;
        progressText.Text = $"{share:0%}";
    }
}
