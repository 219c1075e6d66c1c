/*
 * Checks which share of a mission's required roles a crew meets. In the first case the Healer must
 * take the Healer role and leave Any to the Defender. None needs nobody and is not counted, so one
 * of two roles gives 0.5, and a mission with only None is fully met.
 */
using Role = Brassfold.Cinderlot.Model.CharacterRoleEnum;

namespace Brassfold.Cinderlot.Tests.Shared;

public sealed class MissionCrewTests
{
    [Theory]
    [InlineData(new[] { Role.Any, Role.Healer, Role.None }, new[] { Role.Healer, Role.Defender }, 1f)]
    [InlineData(new[] { Role.Any, Role.Healer, Role.None }, new[] { Role.Defender, Role.Defender }, 0.5f)]
    [InlineData(new[] { Role.Any, Role.Healer }, new[] { Role.Healer }, 0.5f)] // a hero fills only one role
    [InlineData(new[] { Role.Healer, Role.Healer }, new[] { Role.Healer, Role.Support }, 0.5f)]
    [InlineData(new[] { Role.None }, new[] { Role.Healer }, 1f)]
    public void Each_hero_fills_only_one_role_of_a_mission(Role[] required, Role[] crew, float share) =>
        Assert.Equal(share, MissionCrew.ShareMet(required, crew));
}
