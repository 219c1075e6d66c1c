namespace Brassfold.Common.View;

/// <summary>The frame around the developer panels, with a tab for each panel. Escape closes the open panel.</summary>
public sealed class ToolsView : BaseBindableBehaviour, IKeyboardFocus
{
    private ToolBehaviour[] tools = [];
    private Button[] tabs = [];
    private Button closeButton = null!;
    private TextLabel toolName = null!;
    private TextLabel status = null!;

    bool IKeyboardFocus.CanKeepFocus => closeButton.IsInReach();
    bool IKeyboardFocus.TakesText => false;

    bool IKeyboardFocus.OnKey(KeyStroke stroke)
    {
        if (stroke.Key != Key.Escape) return false;

        closeButton.OnClick.Invoke();
        return true;
    }

    void IKeyboardFocus.OnText(string text) { }

    void IKeyboardFocus.OnFocusChanged(bool focused) { }

    protected override void OnStarted()
    {
        foreach ((ToolBehaviour tool, Button tab) in tools.Zip(tabs))
        {
            tab.OnClick.Add(tool.ViewModel.Open);
            closeButton.OnClick.Add(tool.ViewModel.Close);
            Bind(tool.ViewModel.IsActive, _ => ShowOpenTool(), cached: false);
            Bind(tool.ViewModel.Status, _ => ShowOpenTool());
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        // Without the keyboard focus, Escape would close the window behind the panels, and its input field could receive typed text.
        bool hasFocus = Stage.Input.Focus is Component focused && focused.GetInParents<ToolsView>() is not null;
        if (!hasFocus && Get<Canvas>()!.Enabled && closeButton.IsInReach()) Stage.Input.Focus = this;
    }

    private void ShowOpenTool()
    {
        ToolBehaviour? open = Array.Find(tools, tool => tool.ViewModel.IsActive.Value);
        Get<Canvas>()!.Enabled = open is not null;
        toolName.Text = open?.ViewModel.Name ?? "";
        status.Text = open?.ViewModel.Status.Value ?? "";
        foreach ((ToolBehaviour tool, Button tab) in tools.Zip(tabs)) tab.IsChosen = tool == open;
    }
}
