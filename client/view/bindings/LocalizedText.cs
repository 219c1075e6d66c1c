namespace Brassfold.Common.View;

/// <summary>
/// Shows the translated text of a fixed key in a label, so that the label needs no view class of its own. In a layout, add
/// <c>LocalizedText.key="ok"</c> to the label or to the control around it.
/// </summary>
public sealed class LocalizedText : BaseBindableBehaviour
{
    public string Key { get; set; } = "";

    public string[] Arguments { get; set; } = [];

    protected override void OnCreated()
    {
        TextLabel label = GetInChildren<TextLabel>(includeInactive: true)!;
        BindLocalized(() => label.Text = Localization.GetText(Key, [.. Arguments]));
    }
}
