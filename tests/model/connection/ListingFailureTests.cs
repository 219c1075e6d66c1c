/*
 * Checks which message the player gets when the list of published files can't be fetched,
 * depending on the HTTP failure behind it.
 */
using System.Net;
using System.Security.Authentication;
using Brassfold.Common.Model.Storage;
using Zelkor.ZelkorLib.Service;
using static Zelkor.ZelkorLib.Service.ServiceRequestException;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class ListingFailureTests
{
    public static TheoryData<HttpRequestException, string> Failures => new()
    {
        { new("no trust", new AuthenticationException()), "storage_remote_meta_certificate_message" },
        { new("wrong token", inner: null, HttpStatusCode.Forbidden), "storage_remote_meta_forbidden_message" },
        { new("too busy", inner: null, HttpStatusCode.ServiceUnavailable), "storage_remote_meta_webexception_message" },
    };

    /// <summary>
    /// Each failure is wrapped with the same ServerError code, so the message must follow from the
    /// inner exception: its own inner exception for the certificate, its status code for the
    /// refusal.
    /// </summary>
    [Theory]
    [MemberData(nameof(Failures))]
    public void Only_where_it_may_help_is_the_player_told_to_try_again(HttpRequestException failure, string message) => Assert.Equal(
        message, RemoteFailures.OfListing(new ServiceRequestException(ExceptionErrCode.ServerError, failure.Message, failure)).MessageKey);
}
