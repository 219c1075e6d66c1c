/*
 * Pins down how protocol messages look as bytes, as printed text and as JSON. Encodings pairs
 * messages with their exact protobuf bytes in hex, and HoldersOfAToken lists objects whose text
 * must not reveal a token; each feeds one theory. The other tests cover a response without
 * credentials, the length limits of a registration and the JSON that ZelkorSerializer writes and
 * reads.
 */
using Google.Protobuf;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;
using Zelkor.ZelkorLib.Service;

namespace Zelkor.Tests;

public class MessageTests
{
    private const string Token = "s3cret";
    private static readonly Credentials Account = new(42, Token);
    /// <summary>
    /// The id is the text "42", matching the number in Account, so that one check fits all holders.
    /// </summary>
    private static readonly ServiceCredentials SignIn = new(PlayerServiceType.ServiceTypeGoogleplay, "42", Token);

    /// <summary>
    /// A changed value here means that the bytes on the wire have changed. In the first entry
    /// version 18 gives 08 12, and credentials that are set but empty still take the two bytes 12
    /// 00, while a field that is not set takes none.
    /// </summary>
    public static TheoryData<object, string> Encodings => new()
    {
        { new ProtoHandshakeRequest { ProtocolVersion = 18, ProjectCredentials = default(Credentials).ToProto() }, "08121200" },
        { new ProtoSessionStartResponse { Success = true }, "1801" },
        { new ProtoSessionStartResponse { Status = PlayerLoadStatus.Error }, "080F" },
        { new ProtoRegisterRequest { Nickname = "a", ClientInfo = new(), DryRun = true }, "0A016112001801" },
        { new ProtoRegisterResponse { Status = RegisterStatus.RegisterNicknameTaken, Credentials = new() }, "08031200" },
        { new ProtoRestoreAccountRequest { ServiceCredentials = default(ServiceCredentials).ToProto() }, "0A00" },
        { new ProtoDeleteAccountResponse { Status = AccountDeletionStatus.DeleteAccountIsLocked }, "0802" },
        { new ProtoClientInfo { Platform = Platform.Unknown }, "20FF01" },
        { new StorageFile { Compressed = true }, "4801" },
    };

    /// <summary>
    /// An entry must contain both the id 42 and Token, otherwise the test fails or proves nothing
    /// about the token.
    /// </summary>
    public static TheoryData<object> HoldersOfAToken =>
    [
        Account,
        SignIn,
        new RegisterResponse(RegisterStatus.RegisterSuccess, Account, ""),
        new RestoreAccountResponse(RestorationStatus.RestorationSuccess, "", Account),
        Account.ToProto(),
        new ProtoSessionStartRequest { Credentials = Account.ToProto() },
        new ProtoRestoreAccountRequest { ServiceCredentials = SignIn.ToProto() },
    ];

    [Theory]
    [MemberData(nameof(Encodings), DisableDiscoveryEnumeration = true)]
    public void Each_message_is_serialized_to_the_expected_bytes(object message, string hex) =>
        Assert.Equal(hex, Convert.ToHexString(((IMessage)message).ToByteArray()));

    [Theory]
    [MemberData(nameof(HoldersOfAToken), DisableDiscoveryEnumeration = true)]
    public void The_printed_text_of_a_message_contains_the_player_id_but_not_the_token(object holder)
    {
        // Finding the id shows that the token is not hidden merely by printing nothing.
        Assert.Contains("42", holder.ToString());
        Assert.DoesNotContain(Token, holder.ToString());
    }

    [Fact]
    public void The_response_to_a_rejected_registration_can_be_read_although_it_contains_no_credentials()
    {
        var response = RegisterResponse.FromProto(new() { Status = RegisterStatus.RegisterNicknameTaken });
        // Absent credentials are read as the default value and do not cause an exception.
        Assert.Equal((RegisterStatus.RegisterNicknameTaken, default(Credentials)), (response.Status, response.Credentials));
    }

    /// <summary>
    /// Lengths of 50 and 200 are still accepted, and null stands for no exception. In the last case
    /// both texts are too long and the campaign is the one reported, so it is checked first.
    /// </summary>
    [Theory]
    [InlineData(50, 200, null)]
    [InlineData(51, 200, "sourceId")]
    [InlineData(51, 201, "sourceCampaign")]
    public void A_registration_with_a_source_id_or_campaign_that_is_too_long_is_rejected(int idLength, int campaignLength, string? rejected)
    {
        var error = Record.Exception(() => new RegisterRequest("a", default, false, new('i', idLength), new('c', campaignLength)));
        Assert.Equal(rejected, ((ArgumentException?)error)?.ParamName);
    }

    [Fact]
    public void JSON_messages_contain_enumerations_as_numbers_and_may_contain_unknown_fields()
    {
        var serializer = ZelkorSerializer.For(typeof(MessageTests).Assembly);
        // Parsing fails until InitializeRegistry has run, so this line has to stay before that
        // call.
        Assert.Throws<InvalidOperationException>(() => serializer.ParseJson<Endpoint>("{}"));
        serializer.InitializeRegistry();

        // The last argument decides about fields with default values: false leaves them out, true
        // writes them, as the platform 0 in the next check.
        Assert.Equal("""{ "platform": 2 }""", serializer.WriteJson(new ProtoClientInfo { Platform = Platform.Windows }, false));
        Assert.Contains("\"platform\": 0", serializer.WriteJson(new ProtoClientInfo(), true));
        Assert.Equal(7, serializer.ParseJson<Endpoint>("""{ "backendPort": 7, "colour": "red" }""")!.BackendPort);
        // A reader without any text gives null, unlike the text "{}", which is a message without
        // fields.
        Assert.Null(serializer.ParseJson<Endpoint>(TextReader.Null));
    }
}
