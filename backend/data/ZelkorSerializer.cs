using System.Collections.Concurrent;
using System.Reflection;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Tarnel.Rpc.Serialization;
using Tarnel.Util.Pooling;
using Zelkor.ZelkorLib.Data.Attributes;

namespace Zelkor.ZelkorLib.Data;

/// <summary>Serializes the messages of the backend and the game. It can also convert messages to JSON.</summary>
public class ZelkorSerializer : RpcSerializer
{
    private const int JsonNestingLimit = 32;

    // The serializers are shared by all clients of a process, because searching an assembly for message classes takes milliseconds.
    private static readonly ConcurrentDictionary<Assembly, ZelkorSerializer> Games = new();

    private readonly List<MessageDescriptor> descriptors = [];
    private JsonTools? json;

    public ZelkorSerializer()
    {
    }

    /// <summary>Creates a serializer. The memory manager must not be null, but it is not used.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public ZelkorSerializer(IMemoryManager memoryManager) : base(memoryManager)
    {
    }

    private JsonTools Json => json ?? throw new InvalidOperationException($"Call {nameof(InitializeRegistry)} first");

    public void RegisterTypesFromAttribute(Assembly assembly)
    {
        var named = assembly.GetCustomAttributes<ResolveMessagesFromAssembliesAttribute>().Select(attribute => attribute.Assembly);
        RegisterTypesFromAssembly([.. named.Prepend(assembly).Distinct()]);
    }

    /// <summary>Prepares the JSON conversion for all messages registered so far.</summary>
    public void InitializeRegistry()
    {
        var registry = TypeRegistry.FromMessages(descriptors);
        var settings = JsonFormatter.Settings.Default.WithTypeRegistry(registry).WithFormatEnumsAsIntegers(true);
        json = new JsonTools(
            new JsonFormatter(settings),
            new JsonFormatter(settings.WithFormatDefaultValues(true)),
            new JsonParser(new JsonParser.Settings(JsonNestingLimit, registry).WithIgnoreUnknownFields(true)));
    }

    /// <summary>Converts a message to JSON. Call <see cref="InitializeRegistry"/> first.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public string WriteJson(IMessage message, bool serializeDefaultValues) => Formatter(serializeDefaultValues).Format(message);

    public void WriteJson(IMessage message, TextWriter writer, bool serializeDefaultValues) =>
        Formatter(serializeDefaultValues).Format(message, writer);

    public T? ParseJson<T>(string? json) where T : class, IMessage, new()
    {
        JsonParser parser = Json.Parser;
        return json is null ? null : parser.Parse<T>(json);
    }

    public T? ParseJson<T>(TextReader reader) where T : class, IMessage, new()
    {
        JsonParser parser = Json.Parser;
        return reader.Peek() < 0 ? null : parser.Parse<T>(reader);
    }

    /// <summary>Returns the shared serializer for the backend's own messages and the game's. Do not register more messages in it.</summary>
    internal static ZelkorSerializer For(Assembly game) => Games.GetOrAdd(game, Build);

    protected override void OnTypeRegistered(Type type, MessageInfo messageInfo) => descriptors.Add(messageInfo.Descriptor);

    private static ZelkorSerializer Build(Assembly game)
    {
        var serializer = new ZelkorSerializer();
        serializer.RegisterTypesFromAssembly(typeof(ZelkorSerializer).Assembly);
        serializer.RegisterTypesFromAttribute(game);
        return serializer;
    }

    private JsonFormatter Formatter(bool withDefaultValues) => withDefaultValues ? Json.WithDefaultValues : Json.WithoutDefaultValues;

    private sealed record JsonTools(JsonFormatter WithoutDefaultValues, JsonFormatter WithDefaultValues, JsonParser Parser);
}
