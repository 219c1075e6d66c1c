using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Reads a stored player record as a certain version. If the record is older, reads it as the previous version and migrates it.
/// </summary>
/// <remarks>Field numbers differ between versions, so a record must only be read with its own schema.</remarks>
public static class Get
{
    public static Save.Player V0(IPlayer player, IStuff stuff) => player.ReadObjectData<Save.Player>();

    public static Save.V1.Player V1(IPlayer player, IStuff stuff) =>
        Stored<Save.V1.Player>(player) ?? Convert.V0toV1(V0(player, stuff));

    public static Save.V2.Player V2(IPlayer player, IStuff stuff) =>
        Stored<Save.V2.Player>(player) ?? Convert.V1toV2(V1(player, stuff));

    public static Save.V3.Player V3(IPlayer player, IStuff stuff) =>
        Stored<Save.V3.Player>(player) ?? Convert.V2toV3(V2(player, stuff), stuff);

    public static Save.V4.Player V4(IPlayer player, IStuff stuff) =>
        Stored<Save.V4.Player>(player) ?? Convert.V3toV4(V3(player, stuff));

    public static Save.V5.Player V5(IPlayer player, IStuff stuff) =>
        Stored<Save.V5.Player>(player) ?? Convert.V4toV5(V4(player, stuff), stuff);

    public static Save.V6.Player V6(IPlayer player, IStuff stuff) =>
        Stored<Save.V6.Player>(player) ?? Convert.V5toV6(V5(player, stuff));

    public static Save.V7.Player V7(IPlayer player, IStuff stuff) =>
        Stored<Save.V7.Player>(player) ?? Convert.V6toV7(V6(player, stuff));

    public static Save.V8.Player V8(IPlayer player, IStuff stuff) =>
        Stored<Save.V8.Player>(player) ?? Convert.V7toV8(V7(player, stuff), stuff);

    public static Save.V9.Player V9(IPlayer player, IStuff stuff) =>
        Stored<Save.V9.Player>(player) ?? Convert.V8toV9(V8(player, stuff));

    public static Save.V10.Player V10(IPlayer player, IStuff stuff) =>
        Stored<Save.V10.Player>(player) ?? Convert.V9toV10(V9(player, stuff), stuff);

    public static Save.V11.Player V11(IPlayer player, IStuff stuff) =>
        Stored<Save.V11.Player>(player) ?? Convert.V10toV11(V10(player, stuff), stuff);

    public static Save.V12.Player V12(IPlayer player, IStuff stuff) =>
        Stored<Save.V12.Player>(player) ?? Convert.V11toV121(V11(player, stuff));

    public static Save.V13.Player V13(IPlayer player, IStuff stuff) =>
        Stored<Save.V13.Player>(player) ?? Convert.V12toV13(V12(player, stuff));

    public static Save.V14.Player V14(IPlayer player, IStuff stuff) =>
        Stored<Save.V14.Player>(player) ?? Convert.V13toV14(V13(player, stuff));

    public static Save.V15.Player V15(IPlayer player, IStuff stuff) =>
        Stored<Save.V15.Player>(player) ?? Convert.V14toV15(V14(player, stuff));

    public static Save.V16.Player V16(IPlayer player, IStuff stuff) =>
        Stored<Save.V16.Player>(player) ?? Convert.V15toV16(V15(player, stuff), stuff);

    public static Save.V17.Player V17(IPlayer player, IStuff stuff) =>
        Stored<Save.V17.Player>(player) ?? Convert.V16toV17(V16(player, stuff));

    public static Save.V18.Player V18(IPlayer player, IStuff stuff) =>
        Stored<Save.V18.Player>(player) ?? Convert.V17toV18(V17(player, stuff));

    public static Save.V19.Player V19(IPlayer player, IStuff stuff) =>
        Stored<Save.V19.Player>(player) ?? Convert.V18toV19(V18(player, stuff));

    public static Save.V20.Player V20(IPlayer player, IStuff stuff) =>
        Stored<Save.V20.Player>(player) ?? Convert.V19toV20(V19(player, stuff));

    public static SavedPlayer Newest(IPlayer player, IStuff stuff) => V20(player, stuff);

    public static bool IsVersionMatch(Type type, IPlayer player) => player.DataVersion.Minor == VersionProvider.GetVersion(type).Minor;

    private static T? Stored<T>(IPlayer player) where T : class, IMessage, new() =>
        IsVersionMatch(typeof(T), player) ? player.ReadObjectData<T>() : null;
}
