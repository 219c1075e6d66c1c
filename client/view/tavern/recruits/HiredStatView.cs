namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A stat whose name is above its value.</summary>
public sealed class HiredStatView : StatView
{
    protected override string GetName() => Type is { } type ? type.GetEffectDmg(Localization) : "";
}
