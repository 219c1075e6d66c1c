using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Shows the commands of an element next to the mouse after a right click. A node that is created in this menu appears at the same point.
/// </summary>
public sealed class OptionsMenuView : BaseBindableBehaviour
{
    private RectTransform box = null!;
    private SceneObject caption = null!;
    private ContextMenuView commands = null!;
    private ButtonView blocker = null!;
    private IContextViewModel context = null!;
    private IEditorViewModel editor = null!;
    private Vector2 shownAt;

    [Inject]
    public void Initialize(IContextViewModel context, IEditorViewModel editor)
    {
        this.context = context;
        this.editor = editor;
        blocker.OnClick.Add(Close);
        commands.OnClicked += Close;
        Get<Canvas>()!.Enabled = false;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (context.Position != shownAt) Open();
        if (Stage.Input.KeyWentDown(Key.Escape) || !editor.IsInteractive.Value) Close();
    }

    private void Open()
    {
        shownAt = context.Position;
        Get<Canvas>()!.Enabled = shownAt != Vector2.Zero;
        caption.SetActive(context.Current.Value == editor);
        Stage.BeforeDrawing(Place);
    }

    /// <summary>
    /// Moves the menu to the mouse, but keeps it within the window. Its size depends on the buttons, so they must have been created before.
    /// </summary>
    private void Place()
    {
        Canvas screen = Get<Canvas>()!.Root;
        Vector2 mouse = screen.Transform.PointToLocal(screen.Camera.ScreenToWorld(shownAt)).XY();
        Rect room = screen.RectTransform.Rect;
        box.LocalPosition =
            new(Vector2.Clamp(mouse, new(room.Min.X, room.Min.Y + box.Rect.Height), new(room.Max.X - box.Rect.Width, room.Max.Y)), 0);
    }

    private void Close()
    {
        if (shownAt == Vector2.Zero) return;
        editor.NewNodePosition = null;
        context.Push(context.Current.Value);
    }
}
