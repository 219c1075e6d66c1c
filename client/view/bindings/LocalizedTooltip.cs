namespace Brassfold.Common.View;

/// <summary>Tells the mouse the name of a button without words: <c>LocalizedTooltip.key="settings"</c>.</summary>
public class LocalizedTooltip : BaseBindableBehaviour
{
    private bool isBound;

    /// <summary>Empty where there is nothing to tell.</summary>
    public string Key
    {
        get;
        set
        {
            field = value;
            if (isBound) Tell();
        }
    } = "";

    protected override void OnCreated()
    {
        isBound = true;
        BindLocalized(Tell);
    }

    private void Tell() => Get<Tooltip>()!.Text = Key == "" ? "" : Localization.GetText(Key);
}
