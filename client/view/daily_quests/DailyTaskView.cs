using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>
/// Shows a task with its points and progress. A click opens the screen where the player can do the task, or explains why it is locked.
/// </summary>
public sealed class DailyTaskView : BaseBindableBehaviour
{
    private TextLabel rewardLabel = null!;
    private TextLabel messageLabel = null!;
    private TextLabel progressLabel = null!;
    private Image progressFillImage = null!;
    private RectTransform progressMarker = null!;
    private ButtonInfo goButton = null!;
    private SceneObject openPanel = null!;
    private SceneObject completedPanel = null!;

    public void Initialize(IDailyTaskViewModel task)
    {
        BindButton(goButton, "daily_quest_go", task.OnButtonClick);
        Owner.GetOrAdd<AdvancedButton>().Setup(task.OnButtonClick, disabledAction: task.OnButtonClick, SoundManager);
        Bind(task.IsButtonActive, goButton.ObjectActive);
        Bind(task.IsButtonActive, Owner.GetOrAdd<AdvancedButton>().SetInteractable);
        Bind(task.Reward, reward => rewardLabel.Text = $"{reward}");
        BindWithoutArgument(task.Progress, ShowProgress);
        BindLocalized(() => messageLabel.Text = task.MessageArg is { } subject
            ? Localization.GetText(task.MessageKey, Localization.GetText(subject))
            : Localization.GetText(task.MessageKey));

        void ShowProgress()
        {
            int max = task.ProgressMax.Value;
            int reached = Math.Clamp(task.Progress.Value, 0, max);
            float share = max == 0 ? 1 : (float)reached / max;
            progressLabel.Text = $"{reached}/{max}";
            progressFillImage.FillAmount = share;
            progressMarker.AnchorMin = progressMarker.AnchorMax = new(share, 0.5f);
            openPanel.SetActive(!task.IsCompleted);
            completedPanel.SetActive(task.IsCompleted);
            Get<Button>()!.IsChosen = task.IsCompleted;
        }
    }
}
