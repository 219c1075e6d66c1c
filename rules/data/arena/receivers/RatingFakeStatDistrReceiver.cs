namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads how the stats of generated arena heroes are distributed. Every hero class needs a row.</summary>
public sealed class RatingFakeStatDistrReceiver() : FileReceiver<RatingFakeStatDistr>("RatingFakeStatDistr.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffHeroClass heroClass in stuff.Get<StuffHeroClass>().Where(heroClass => !Items.Has(heroClass.Key)))
            AddError(heroClass.At(nameof(heroClass.Key)), $"RatingFakeStatDistr doesn't contain class {heroClass.Key}. ");
    }
}
