namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Represents a button whose label can be set by code.</summary>
public class ButtonView : Button
{
    [SetByCode]
    public TextLabel? Text => GetInChildren<TextLabel>(includeInactive: true);
}
