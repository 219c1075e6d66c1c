namespace Brassfold.Common.View;

/// <summary>
/// Shows a translated text as a tooltip, for example on an icon button. In a layout, add <c>LocalizedTooltip.key="settings"</c> to it.
/// </summary>
public class LocalizedTooltip : BaseBindableBehaviour
{
    private bool isBound;

    /// <summary>The text key. If it is empty, there is no tooltip.</summary>
    public string Key
    {
        get;
        set
        {
            field = value;
            if (isBound) UpdateText();
        }
    } = "";

    protected override void OnCreated()
    {
        isBound = true;
        BindLocalized(UpdateText);
    }

    private void UpdateText() => Get<Tooltip>()!.Text = Key == "" ? "" : Localization.GetText(Key);
}
