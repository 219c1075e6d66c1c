using Cinderlot.Engine.Animation;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine.Layouts;

/// <summary>Reads elements that are not objects, but define states and animations of the object that contains them.</summary>
internal sealed class DataElements(Node node, TypeCatalogue types, Func<Setting, ValueParser> parserFor)
{
    public static bool IsData(Element element) => element.Name is "State" or "Animation" or "Transition";

    public void Add(Element data)
    {
        if (data.Name == "State") AddState(data);
        else if (data.Name == "Animation") node.Object.GetOrAdd<Animator>().Clips.Add(ReadClip(data));
        else node.Object.GetOrAdd<Animator>().Transitions.Add(ReadTransition(data));
    }

    private void AddState(Element state)
    {
        ControlState when = state.Require("when").Read(ValueParser.Choice<ControlState>);
        foreach (Setting setting in state.Settings.Where(each => each.Name != "when"))
        {
            Slot slot = setting.Read(_ => types.SlotOf(node.Object, setting.Name));
            node.Object.GetOrAdd<StateLook>().Values.Add(
                new(when, slot, setting.Read(text => parserFor(setting).Parse(slot.Member.Type, text))));
        }
    }

    private AnimationClip ReadClip(Element clip)
    {
        clip.Allow("name", "length", "loop", "speed", "rate");
        if (clip.Children.Find(child => child.Name is not ("Track" or "Call")) is { } other)
            throw other.Place.Error("an <Animation> can contain only <Track> and <Call>");

        Track[] tracks = [.. clip.Children.Where(child => child.Name == "Track").Select(ReadTrack)];
        ClipCall[] calls = [.. clip.Children.Where(child => child.Name == "Call").Select(ReadCall)];
        float last = tracks.Select(track => track.Keys[^1].Time).Concat(calls.Select(call => call.Time)).DefaultIfEmpty().Max();
        return new(clip.Require("name").Value, clip.Number("length", last), clip.Flag("loop"), clip.Find("speed")?.Value, tracks, calls)
        {
            Rate = clip.Number("rate"),
        };
    }

    private Track ReadTrack(Element track)
    {
        track.Allow("target", "set", "keys", "ease");
        Setting set = track.Require("set");
        Setting keys = track.Require("keys");

        // If the name contains the component, as in "Image.color", the member can be found without the target object. The target can
        // therefore be an object that gets its name only while the game runs.
        Slot slot = set.Read(name => types.SlotOf(name.Contains('.') ? node.Object : TargetOf(track), name));
        (float, object?)[] values = keys.Read(text => ValueParser.Keys(text, value => parserFor(keys).Parse(slot.Member.Type, value)));
        return new(track.Find("target")?.Value, slot, values, track.Find("ease")?.Read(ValueParser.Choice<Ease>) ?? Ease.Linear);
    }

    private ClipCall ReadCall(Element call)
    {
        call.Allow("time", "target", "method");
        Setting method = call.Require("method");
        if (WiredCall.Find(TargetOf(call), method.Value) is null)
            throw method.Error("the target has no such method without parameters");
        return new(call.Number("time"), call.Find("target")?.Value, method.Value);
    }

    private Transition ReadTransition(Element transition)
    {
        transition.Allow("from", "to", "when");
        foreach (Setting state in transition.Settings.Where(each => each.Name is "from" or "to"))
        {
            if (!node.Element.Children.Exists(clip => clip.Name == "Animation" && clip.Find("name")?.Value == state.Value))
                throw state.Error("no <Animation> beside it has this name");
        }

        string? flag = transition.Find("when")?.Value;
        return new(transition.Find("from")?.Value, transition.Require("to").Value, flag?.TrimStart('!'), flag?.StartsWith('!') != true);
    }

    private SceneObject TargetOf(Element element) =>
        element.Find("target") is { } target
            ? node.Object.FindBelow(target.Value) ?? throw target.Error("no object below this one has this name")
            : node.Object;
}
