using System.Numerics;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Shows the story's places of a land, as far as the player has come with it.</summary>
public sealed class StoryPlacesView : LocationView
{
    private List<StoryPlaceView> places = null!;

    [SetByCode]
    private IQuestManager story = null!;

    [Inject]
    public void Initialize(IMapViewModel map, IQuestManager story)
    {
        base.Initialize(map);
        this.story = story;
    }

    /// <summary>The place whose mark stands on a cell.</summary>
    public StoryPlaceView? Find(Int2 cell) => places.Find(place => IsHere(place) && CellOf(place) == cell);

    /// <summary>Whether a car at this point of the land stands behind one of them.</summary>
    public bool Hide(Vector2 car) => places.Exists(place => place.Hides(car));

    // A quest may take a mark away and set it anew in one step, so this waits for the end of the frame.
    protected override void EnterLocation() => BindToChangeCollection(Location.Quests, Show);

    protected override void LeaveLocation()
    {
        base.LeaveLocation();
        places.ForEach(place => place.Hide());
    }

    private static Int2 CellOf(StoryPlaceView place) => new((int)place.Cell.X, (int)place.Cell.Y);

    private bool IsHere(StoryPlaceView place) => place.Land == Location.Key;

    private void Show(IEnumerable<IChipViewModel> marks)
    {
        HashSet<Int2> marked = [.. marks.Select(mark => mark.Position)];
        foreach (StoryPlaceView place in places.Where(IsHere))
            place.Show(PositionOf(CellOf(place)), marked.Contains(CellOf(place)), story.HasReached(place.Quest, place.SinceStage));
    }
}
