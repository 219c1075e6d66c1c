namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>The base class of the entries in a dialogue.</summary>
public abstract class NoteView : BaseBindableBehaviour
{
    public const float SlideTime = 0.2f;

    private const float Distance = 48;

    /// <summary>Fades the entry in while it moves up to its position.</summary>
    public void SlideIn()
    {
        CanvasGroup light = Owner.GetOrAdd<CanvasGroup>();
        Move(0);
        Path = new ContinuesPath().Add(SlideTime, Move);

        void Move(float progress)
        {
            light.Alpha = Easings.CubicEaseOut(progress);
            Transform.Shift = new(0, (1 - light.Alpha) * Distance);
        }
    }

    /// <summary>
    /// Sets the text of an entry immediately, because the list needs the height of the entry in the frame in which the list scrolls to the
    /// end.
    /// </summary>
    protected void Write(TextLabel label, string key) =>
        BindWithoutArgument(Localization.Language, () => label.Text = Localization.GetText(key));
}
