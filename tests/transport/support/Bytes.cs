/*
 * Turns byte arrays into messages and back for the other test helpers, and holds the test vectors
 * and the serializer that they share. The static properties are filled once, on first use of the
 * class, so an unreadable vectors.json makes every use of it fail. Messages take their memory from
 * the shared MemoryManager, and the caller that creates one has to dispose it.
 */
using System.Text.Json;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Serialization;
using Tarnel.Tests.Schemas;
using Tarnel.Util.Pooling;

namespace Tarnel.Tests;

/// <summary>Converts messages from and to bytes, and loads the examples of the independent Python peer.</summary>
internal static class Bytes
{
    /// <summary>
    /// Initializers run from top to bottom: Vectors needs PeerFolder, and Modulus needs Vectors, so
    /// these must keep their order.
    /// </summary>
    public static string PeerFolder { get; } = Path.Combine(AppContext.BaseDirectory, "peer");
    public static JsonElement Vectors { get; } = JsonElement.Parse(File.ReadAllText(Path.Combine(PeerFolder, "vectors.json")));
    public static byte[] Modulus { get; } = Vectors.GetProperty("key_exchange").Hex("modulus");
    public static RpcSerializer Serializer { get; } = CreateSerializer();

    public static byte[] Hex(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
    public static byte[] Hex(this JsonElement element, string name) => Hex(element.GetProperty(name).GetString()!);
    public static IEnumerable<JsonElement> List(this JsonElement element, string name) => element.GetProperty(name).EnumerateArray();
    public static byte[] ToArray(this BaseRawMessage message) => message.Content.ToArray();

    public static RawMessage Raw(byte[]? body = null, bool compressed = false, bool encrypted = false) =>
        new(MemoryManager.Shared, MemoryManager.Shared.GetStream(body), compressed, encrypted);

    public static RpcMessage Readable(byte[]? body = null) => new(Serializer, Raw(body));

    public static byte[] Written(Action<RpcMessage> write)
    {
        using RpcMessage message = Readable();
        write(message);
        // The bytes are copied out before the message is disposed, so the result stays valid.
        return message.ToArray();
    }

    /// <summary>
    /// The length counts only the body: a body of three bytes gets the length 3, without the first
    /// byte or the length itself.
    /// </summary>
    public static byte[] Frame(byte[] body, byte first = 0) =>
        [first, .. Written(message => message.WriteVarInt((uint)body.Length)), .. body];

    private static RpcSerializer CreateSerializer()
    {
        var serializer = new RpcSerializer();
        IEnumerable<Type> types = PeerReflection.Descriptor.MessageTypes.Select(message => message.ClrType);
        // Types that the peer's descriptor does not list are added by hand; a new test type needs
        // an entry here.
        foreach (Type type in types.Concat([typeof(PlayerInitData), typeof(ApplyPromocodeResponse), typeof(Numbered), typeof(Caravan)]))
            serializer.RegisterType(type);
        return serializer;
    }
}
