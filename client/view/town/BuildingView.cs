using Brassfold.Cinderlot.ViewModel.Downtown;

namespace Brassfold.Cinderlot.View.Downtown;

/// <summary>A building of the town. It is dark while locked, and outlined while pressed. Dragging it scrolls the town.</summary>
public abstract class BuildingView : BaseBindableBehaviour, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler,
    IPointerUpHandler, IPointerClickHandler
{
    private static readonly Color DisabledColor = new(0.4f, 0.4f, 0.4f, 1);

    private BuildingSigns signs = null!;
    private bool isHovered;
    private bool isPressed;

    [SetByCode]
    private IBuildingViewModel viewModel = null!;

    /// <summary>
    /// The large images of the screen that the building opens. They are loaded as soon as the player points at the building.
    /// </summary>
    public string[] Interior { get; set; } = [];

    public BuildingType Type => viewModel.Type;

    public RectTransform IconRect => RectTransform;

    private bool CanOpen => viewModel.IsInteractive.Value && !viewModel.IsLocked.Value;

    public void OnPointerEnter(PointerEvent? pointer) => SetState(ref isHovered, true);

    public void OnPointerExit(PointerEvent? pointer) => SetState(ref isHovered, false);

    public void OnPointerDown(PointerEvent? pointer) => SetState(ref isPressed, true);

    public void OnPointerUp(PointerEvent? pointer) => SetState(ref isPressed, false);

    public void OnPointerClick(PointerEvent? pointer)
    {
        if (pointer?.Dragging == true) return;
        if (viewModel.IsLocked.Value)
        {
            PlaySound(ButtonStateSounds.Default.OnError);
            viewModel.ExplainLock();
        }

        if (!CanOpen) return;

        PlaySound(AllSounds.Play.Downtown.BuildingEnter);
        viewModel.Open();
    }

    /// <summary>Connects the view with its view-model. Subclasses must call this method from their <c>[Inject]</c> method.</summary>
    protected void Initialize(IBuildingViewModel building)
    {
        viewModel = building;
        Bind(building.NewNotification.Value, signs.ShowUnvisited);
        BindText(signs.NameText, building.NameKey);
        Bind(building.IsLocked, ShowLock);
        BindWithoutArgument(building.IsInteractive, ShowOutline);
    }

    private void SetState(ref bool state, bool value)
    {
        state = value;
        ShowOutline();
        if (!value || !CanOpen) return;

        foreach (string path in Interior) Stage.Resources.PrepareAsync([path]);
    }

    private void ShowOutline() => signs.ShowOutline(!CanOpen ? 0 : isPressed ? 1 : isHovered ? 0.5f : 0);

    private void ShowLock(bool locked)
    {
        Get<Image>()!.Color = locked ? DisabledColor : Color.White;

        // Show only the walls of a locked building, without lamps, smoke, signs and badges. Its hit areas remain, so that a click can
        // explain the lock.
        foreach (Transform part in Transform.Children.Where(part => part.Get<HitArea>() is null)) part.Owner.SetActive(!locked);
    }
}
