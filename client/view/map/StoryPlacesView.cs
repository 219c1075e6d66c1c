using System.Numerics;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Shows the places of the story in a location, according to the player's progress.</summary>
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

    /// <summary>Returns the place that belongs to this cell, or null.</summary>
    public StoryPlaceView? Find(Int2 cell) => places.Find(place => IsInLocation(place) && CellOf(place) == cell);

    /// <summary>Returns whether a car at this position is behind a place.</summary>
    public bool Hides(Vector2 car) => places.Exists(place => place.Hides(car));

    // Updates the places when the quest objectives of the location change. All changes in a frame are applied together, because a quest may
    // remove a quest objective and add it again in one step.
    protected override void EnterLocation() => BindToChangeCollection(Location.Quests, Show);

    protected override void LeaveLocation()
    {
        base.LeaveLocation();
        places.ForEach(place => place.Hide());
    }

    private static Int2 CellOf(StoryPlaceView place) => new((int)place.Cell.X, (int)place.Cell.Y);

    private bool IsInLocation(StoryPlaceView place) => place.Land == Location.Key;

    private void Show(IEnumerable<IChipViewModel> marks)
    {
        HashSet<Int2> marked = [.. marks.Select(mark => mark.Position)];
        foreach (StoryPlaceView place in places.Where(IsInLocation))
            place.Show(PositionOf(CellOf(place)), marked.Contains(CellOf(place)), story.HasReached(place.Quest, place.SinceStage));
    }
}
