namespace Cinderlot.Land;

/// <summary>
/// The four cars of the game, which point to the right. They consist of boxes, defined by their left and upper edge, length, width, height
/// above the ground, colour number and corner radius.
/// </summary>
internal static class Cars
{
    public sealed record Car(string Name, uint[] Paints, Action<CarPlan> Build);

    public static readonly Car[] All =
    [
        new("jeep", [0xC98A2E, 0x3A3533, 0x1D1C20, 0x8A7A66, 0xD9C9A8, 0x7E3A26, 0x5E6B45, 0xE8B45A], Jeep),
        new("pickup", [0x46908C, 0x3A3533, 0x1D1C20, 0xA07A50, 0xE0D0AE, 0xB23E2A, 0x6E6D48, 0x8CC4B8], Pickup),
        new("van", [0xD8C69C, 0x3A3533, 0x1D1C20, 0x96683E, 0xF0E4C8, 0xA8402C, 0x5E6B45, 0x7C6A4C], Van),
        new("buggy", [0xBC4A30, 0x2E2A2B, 0x1D1C20, 0x8E857C, 0xE6CFA0, 0x6E3222, 0x66704A, 0xE8B45A], Buggy),
    ];

    private static void Jeep(CarPlan car)
    {
        AddWheels(car);

        // body
        car.Add(-48, -19, 94, 38, 20, 0, 6);

        // bumper, lamps
        car.Add(45, -21, 7, 42, 15, 1, 2);
        car.AddPair(47, -17, 5, 6, 17, 4, 2);

        // bonnet with a light stripe
        car.Add(14, -15, 29, 30, 23, 0, 4);
        car.Add(14, -4, 29, 8, 24, 4);
        car.Add(20, -11, 14, 4, 25, 1);
        car.Add(20, 7, 14, 4, 25, 1);

        // windows, roof
        car.Add(-26, -18, 42, 36, 31, 2, 5);
        car.Add(-22, -16.5f, 33, 33, 35, 0, 4);

        // cargo on the roof
        car.Add(-20, -14, 27, 28, 37, 1, 2);
        car.Add(-18, -12, 12, 13, 43, 6, 2);
        car.Add(-18, 3, 9, 9, 41, 5, 1);
        car.Add(-4, -12, 9, 11, 42, 4, 2);
        car.Add(-5, 2, 10, 9, 44, 3, 2);

        car.Add(-46, -15, 17, 30, 22, 1, 2);
        car.Add(-44, -12, 13, 12, 29, 5, 1);
        car.Add(-44, 2, 13, 11, 31, 6, 5);

        // spare wheel
        car.Add(-54, -9, 7, 18, 27, 1, 3);
    }

    private static void Pickup(CarPlan car)
    {
        AddWheels(car);

        // body, bumper, lamps
        car.Add(-50, -19, 97, 38, 20, 0, 5);
        car.Add(46, -21, 7, 42, 15, 1, 2);
        car.AddPair(48, -17, 5, 6, 17, 4, 2);

        // bonnet
        car.Add(18, -16, 27, 32, 23, 0, 4);
        car.Add(22, -9, 19, 18, 24.5f, 7, 3);
        car.Add(26, -5, 10, 3, 25.5f, 1);
        car.Add(26, 2, 10, 3, 25.5f, 1);

        // windows, roof, rolls on it
        car.Add(-9, -18, 29, 36, 31, 2, 5);
        car.Add(-7, -16.5f, 21, 33, 35, 0, 4);
        car.Add(-5, -13, 7, 26, 40, 4, 3);
        car.Add(4, -12, 8, 14, 39, 6, 2);

        // cargo bed
        car.Add(-51, -19, 41, 38, 26, 7, 2);
        car.Add(-48, -16, 35, 32, 21, 1, 1);

        // cargo on the bed
        car.Add(-47, -15, 14, 14, 35, 5, 7);
        car.Add(-44, -12, 8, 8, 36, 1, 4);
        car.Add(-47, 1, 14, 14, 33, 6, 7);
        car.Add(-32, -15, 18, 15, 33, 3, 1);
        car.Add(-32, -9, 18, 3, 34, 4);
        car.Add(-32, 2, 18, 13, 37, 3, 1);
        car.Add(-25, 2, 3, 13, 38, 4);
    }

    private static void Van(CarPlan car)
    {
        AddWheels(car);

        // red skirt, body, bumper, lamps
        car.Add(-54, -20.5f, 105, 41, 15, 5, 5);
        car.Add(-53, -19, 103, 38, 23, 0, 5);
        car.Add(49, -21, 6, 42, 15, 1, 2);
        car.AddPair(50, -17, 4, 7, 18, 4, 2);

        // windows, roof with its hatch, short nose
        car.Add(-50, -18, 92, 36, 30, 2, 5);
        car.Add(-50, -17.5f, 86, 35, 34, 0, 5);
        car.Add(22, -10, 11, 20, 35, 7, 2);
        car.Add(42, -13, 7, 26, 24, 4, 2);

        // roof rack with cargo
        car.Add(-46, -14.5f, 63, 29, 36, 1, 2);
        car.Add(-44, -13, 17, 12, 42, 3, 1);
        car.Add(-44, -8, 17, 3, 43, 4);
        car.Add(-44, 1, 16, 12, 40, 6, 3);
        car.Add(-25, -13, 12, 26, 41, 4, 5);
        car.Add(-20, -13, 3, 26, 41.5f, 5);

        car.Add(-11, -13, 13, 13, 43, 5, 1);
        car.Add(-11, 2, 12, 11, 40, 3, 2);
        car.Add(4, -12, 11, 24, 40, 6, 2);
        car.Add(4, -2, 11, 3, 41, 4);
    }

    private static void Buggy(CarPlan car)
    {
        // large wheels behind, small ones in front
        car.AddPair(-45, -29, 27, 12, 19, 1, 5);
        car.AddPair(20, -27, 23, 9, 16, 1, 4);
        car.AddPair(-41, -26, 19, 4, 20, 3, 1);
        car.AddPair(23, -24, 17, 3, 17, 3, 1);

        // axles, open body, nose
        car.Add(-34, -20, 5, 40, 11, 3);
        car.Add(29, -19, 4, 38, 11, 3);
        car.Add(-28, -14, 46, 28, 17, 0, 5);
        car.Add(12, -11, 34, 22, 20, 0, 7);
        car.Add(16, -3, 29, 6, 21, 4);
        car.Add(44, -9, 5, 18, 14, 1, 2);
        car.AddPair(41, -9, 4, 5, 22, 4, 2);

        // engine, exhausts
        car.Add(-44, -10, 18, 20, 23, 3, 2);
        car.Add(-42, -7, 13, 5, 27, 1, 1);
        car.Add(-42, 2, 13, 5, 27, 1, 1);
        car.Add(-53, -9, 10, 4, 20, 3, 2);
        car.Add(-53, 5, 10, 4, 20, 3, 2);

        // canvas top, spare wheel, lamps
        car.Add(-24, -13, 36, 26, 29, 2, 4);
        car.Add(-24, -13, 32, 26, 33, 6, 4);
        car.Add(-21, -13, 4, 26, 34, 4);
        car.Add(-12, -9, 18, 18, 38, 1, 9);
        car.Add(-7, -4, 8, 8, 39, 3, 4);
        car.Add(4, -12, 4, 24, 36, 7, 2);
    }

    private static void AddWheels(CarPlan car)
    {
        car.AddPair(-40, -27, 25, 10, 16, 1, 4);
        car.AddPair(19, -27, 25, 10, 16, 1, 4);
        car.AddPair(-37, -25, 19, 3, 17, 3, 1);
        car.AddPair(22, -25, 19, 3, 17, 3, 1);
    }
}
