/*
 * Checks which share of the required roles a squad meets when a hero can fill one role at most.
 * None does not count as a requirement: with Any, Healer and None, two defenders meet one of two
 * roles, 0.5 and not a third or two thirds. Any must not use up the healer that a later role
 * needs.
 */
using Brassfold.Cinderlot.Model.Avanpost;
using static Brassfold.Cinderlot.Model.CharacterRoleEnum;

namespace Cinderlot.Client.Model.Tests.Avanpost;

public sealed class MissionRolesTests
{
    [Theory]
    [InlineData(new[] { Any, Healer, None }, new[] { Healer, Defender }, 1f)]
    [InlineData(new[] { Any, Healer, None }, new[] { Defender, Defender }, 0.5f)]
    [InlineData(new[] { Any, Healer }, new[] { Healer }, 0.5f)] // nobody counts twice
    [InlineData(new[] { Healer, Healer }, new[] { Healer, Support }, 0.5f)]
    [InlineData(new[] { None }, new[] { Healer }, 1f)]
    public void Each_hero_meets_one_role_at_most(CharacterRoleEnum[] required, CharacterRoleEnum[] squad, float share) =>
        Assert.Equal(share, MissionRoles.ShareMet(required, squad));
}
