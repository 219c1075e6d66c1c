namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Hospital LoadHospital(Save.V17.Hospital record, Player player, IStuff stuff, TimeProvider clock)
    {
        var hospital = new Hospital(stuff, player.Wallet, player.Map, clock);
        foreach (Save.V17.HeroInfo patient in record.HeroesHealing)
            hospital.AddHeroFromSave(ConvertHeroFromSave(patient.Hero, stuff, player.Random), SavedTime.Timer(patient.HealTimer, clock));
        hospital.AddHeroesToWaiting(LoadHeroes(record.HeroesWaiting, stuff, player.Random));
        return hospital;
    }

    private static Save.V17.Hospital StoreHospital(Hospital hospital) => new(
        hospital.HeroesHealing.Select(patient => new Save.V17.HeroInfo(patient.Interval, ConvertHeroToSave(patient.Hero))),
        hospital.HeroesWaiting.Select(ConvertHeroToSave));
}
