namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>An entry in the column of a talk.</summary>
public abstract class NoteView : BaseBindableBehaviour
{
    public const float SlideTime = 0.2f;

    private const float Distance = 48;

    /// <summary>Comes up to its place from a little below, out of the dark.</summary>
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

    /// <summary>Writes at once: the column must know its height in the frame in which it scrolls to its end.</summary>
    protected void Write(TextLabel label, string key) =>
        BindWithoutArgument(Localization.Language, () => label.Text = Localization.GetText(key));
}
