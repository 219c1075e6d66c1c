namespace Brassfold.Common.View;

/// <summary>
/// Shows a text that never changes, without a view: <c>LocalizedText.key="ok"</c> on a label or on the control around it.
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
