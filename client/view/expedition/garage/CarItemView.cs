using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>Shows a car in the garage with its state and remaining time, and a button for the next action.</summary>
public sealed class CarItemView : BaseBindableBehaviour
{
    private Image picture = null!;
    private SceneObject waitingFrame = null!;
    private TextLabel nameLabel = null!;
    private TextLabel infoLabel = null!;
    private TextLabel timerLabel = null!;
    private ButtonInfo readyButton = null!;
    private ButtonInfo collectButton = null!;
    private ButtonInfo returnButton = null!;
    private ButtonInfo rewardButton = null!;
    private AdvancedButton renameButton = null!;
    private AdvancedButton carButton = null!;

    private ICarViewModel car = null!;
    private long? shownSeconds;

    public Color FreeColor { get; set; }

    public Color WaitingColor { get; set; }

    public Color PushingColor { get; set; }

    public Color MissionColor { get; set; }

    private bool IsAway => car.State.Value is CarState.Pushing or CarState.OnMission;

    /// <param name="car">The car to show.</param>
    /// <param name="onStateChanged">Called when the state of the car has changed, because this can change the order of the cards.</param>
    public void StartUp(ICarViewModel car, Action onStateChanged)
    {
        this.car = car;
        BindButton(readyButton, "ready", car.ActionButtonPressed);
        BindButton(collectButton, "expedition_garage_collectcar", car.ActionButtonPressed);
        returnButton.Setup(car.ActionButtonPressed, SoundManager);
        BindButton(rewardButton, "expedition_garage_toboard", car.ActionButtonPressed);
        renameButton.Setup(car.RenameButtonClick, SoundManager);
        carButton.Setup(car.RenameButtonClick, SoundManager);

        BindLocalized(() => nameLabel.Text = TextLabel.AsTyped(CarNames.Show(car.Name.Value, Localization)), car.Name);
        BindWithoutArgument(car.State, onStateChanged, invokeOnStart: false);
        BindLocalized(UpdateState, car.State);
        Bind(car.ActionInProgress, inProgress =>
        {
            ButtonInfo[] buttons = [readyButton, collectButton, returnButton, rewardButton];
            foreach (ButtonInfo button in buttons) button.SetInteractable(!inProgress);
        });
    }

    // Updates the remaining time of a car that is away. Also runs while the garage is closed, because only this method notifies the model
    // when this time is over.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsAway) return;

        var left = TimeSpan.FromTicks(car.ReturningTime - Time.LocalNow.Ticks);
        long seconds = (long)Math.Ceiling(left.TotalSeconds);
        if (seconds == shownSeconds) return;

        shownSeconds = seconds;
        ShowTime(left.AtLeastZero());
        if (seconds <= 0) car.PushingTimerEnd();
    }

    private void UpdateState()
    {
        CarState state = car.State.Value;
        ShowImage(IsAway);
        waitingFrame.SetActive(state == CarState.WaitForUnload);
        readyButton.ObjectActive(state == CarState.Free);
        collectButton.ObjectActive(state == CarState.WaitForUnload);
        returnButton.ObjectActive(IsAway);
        returnButton.SetText(
            Localization.GetText(state == CarState.OnMission ? "expedition_garage_toboard" : "expedition_garage_returncar"));
        rewardButton.ObjectActive(false);

        (string infoKey, infoLabel.Color) = state switch
        {
            CarState.Free => ("expedition_garage_freecar", FreeColor),
            CarState.WaitForUnload => ("expedition_garage_carisback", WaitingColor),
            CarState.Pushing => ("expedition_garage_label_returncar", PushingColor),
            _ => ("expedition_garage_label_onmission", MissionColor),
        };
        infoLabel.Text = Localization.GetText(infoKey);
        timerLabel.Owner.SetActive(IsAway);
        shownSeconds = null;
    }

    private void ShowTime(TimeSpan left)
    {
        if (left == TimeSpan.Zero && car.State.Value == CarState.OnMission)
        {
            ShowReward();
            return;
        }

        car.CalculateForceBackPrice(left);
        bool isFree = car.State.Value == CarState.Pushing && car.FreeReturnNow(left);
        if (isFree) infoLabel.Text = Localization.GetText("expedition_garage_label_freeevac");
        timerLabel.Text = isFree ? "" : Helper.GetTimeText(left);
    }

    /// <summary>
    /// Shows a button to the missions, where the player can take the reward of the completed one. The car then becomes free.
    /// </summary>
    private void ShowReward()
    {
        infoLabel.Text = Localization.GetText("expedition_merclist_missionready");
        infoLabel.Color = WaitingColor;
        timerLabel.Owner.SetActive(false);
        waitingFrame.SetActive(true);
        returnButton.ObjectActive(false);
        rewardButton.ObjectActive(true);
        ShowImage(isAway: false);
    }

    private void ShowImage(bool isAway) =>
        picture.Sprite = Helper.GetSprite($"expedition/garage_{Helper.GetCarLook(car.Index)}{(isAway ? "_away" : "")}");
}
