namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the power coefficients. Every class needs a row.</summary>
public sealed class CharacterPowerCoeffReceiver() : FileReceiver<CharacterPowerCoeff>("CharacterPowerCoeff.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffHeroClass heroClass in stuff.Get<StuffHeroClass>().Where(heroClass => !Items.Has(heroClass.Key)))
            AddError(heroClass.At(nameof(heroClass.Key)), $"No power coefs for class {heroClass.Key} in table CharacterPowerCoeff");
    }
}
