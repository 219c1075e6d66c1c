using Brassfold.Cinderlot.Lib.Model;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed partial class Seed
{
    /// <summary>Puts a car into this state, with a medic on board, and coins and experience in the trunk.</summary>
    public Seed Send(string name, int index, CarState state, DateTime returns = default)
    {
        if (Player.Garage.Cars.Count == index) Player.Garage.AddCar(new Car(name, maxWeight: 40, Player.IdGenerator));
        Car car = Player.Garage.Cars[index];
        car.Name = name;
        car.State = state;
        car.ReturningTime = returns.Ticks;
        car.SetReservedHeroes([HeroFactory.Create("hero_medic_m", RarityEnum.Epic, Player.IdGenerator, Stuff, Player.Random)]);
        car.Trunk.AddSoft(860);
        car.Trunk.AddExp(1240);
        if (state == CarState.OnMission)
            Player.Avanpost.ActiveMissions.Add(new ActiveMission("mission_odd_1", "faction_horde", returns.Ticks, index, [], 10, 10, []));
        return this;
    }

    /// <summary>Puts a piece of equipment into the trunk of a car.</summary>
    public Seed Load(int car, string key)
    {
        Player.Garage.Cars[car].Trunk.Put(Forge(key, RarityEnum.Common));
        return this;
    }
}
