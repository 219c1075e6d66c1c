namespace Brassfold.Common.View;

/// <summary>The frame around the developer panels, with a tab for each panel.</summary>
public sealed class ToolsView : BaseBindableBehaviour
{
    private ToolBehaviour[] tools = [];
    private Button[] tabs = [];
    private Button closeButton = null!;
    private TextLabel toolName = null!;
    private TextLabel status = null!;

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

    private void ShowOpenTool()
    {
        ToolBehaviour? open = Array.Find(tools, tool => tool.ViewModel.IsActive.Value);
        Get<Canvas>()!.Enabled = open is not null;
        toolName.Text = open?.ViewModel.Name ?? "";
        status.Text = open?.ViewModel.Status.Value ?? "";
        foreach ((ToolBehaviour tool, Button tab) in tools.Zip(tabs)) tab.IsChosen = tool == open;
    }
}
