namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>A button whose words code can set.</summary>
public class ButtonView : Button
{
    [SetByCode]
    public TextLabel? Text => GetInChildren<TextLabel>(includeInactive: true);
}
