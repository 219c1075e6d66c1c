using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// The pop-up that explains an effect. A click on it also presses the button behind it. The pop-up then closes or, if this was the button
/// of another effect, explains that effect.
/// </summary>
public sealed class SkillInfoPopupView : ActivableView, IPointerClickHandler
{
    private CanvasGroup canvasGroupWindow = null!;
    private RectTransform rectWindow = null!;
    private TextLabel textHeader = null!;
    private TextLabel textMessage = null!;
    private ISkillInfoRow? currentRow;

    [Inject]
    public void Initialize(ISkillPopupViewModel viewModel)
    {
        base.Initialize(viewModel);
        viewModel.OnRowClick += Toggle;
        OnUnbind(() => viewModel.OnRowClick -= Toggle);
    }

    public void OnPointerClick(PointerEvent? pointer)
    {
        PlaySound(ButtonStateSounds.Default.OnSuccess);
        ISkillInfoRow? before = currentRow;
        if (pointer is not null) Stage.Input.HitTestAll(pointer.Position).ElementAtOrDefault(1)?.GetInParents<Button>()?.OnClick.Invoke();
        if (currentRow == before) Show(null);
    }

    protected override void SetActive(bool value) => Show(null);

    private void Toggle(ISkillInfoRow row) => Show(row == currentRow ? null : row);

    private void Show(ISkillInfoRow? row)
    {
        currentRow = row;
        canvasGroupWindow.ChangeState(row is not null);
        if (row is null) return;

        textHeader.Text = SkillEffectTexts.HeaderOf(row, Localization);
        textMessage.Text = SkillEffectTexts.MessageOf(row, Localization);
        rectWindow.Position = rectWindow.Position with { Y = ((Component)row).Transform.Position.Y };
    }
}
