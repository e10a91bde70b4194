using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The soft spot under a hero.</summary>
public class ShadowTests : TwoHeroes
{
    [Fact]
    public void It_hides_with_the_hero_stays_on_the_ground_and_gives_way_to_real_shadows()
    {
        var item = new SceneObject("shadow");
        var spot = item.Add(new GroundMark());
        item.Add(new BlobShadowController { spot = spot, owner = attacker, target = attacker.meshTransform });

        attacker.setInvisibility(attacker.gameTeam, isVisible: false);
        Assert.False(spot.IsOn);
        SavedPreferences.RTShadows = true;
        attacker.setInvisibility(attacker.gameTeam, isVisible: true);
        Assert.False(item.IsActive);
        SavedPreferences.RTShadows = false;
        Assert.True(item.IsActive && spot.IsOn);

        attacker.meshTransform.Position += new System.Numerics.Vector3(0, 3, 0);
        World.Run(0.1f);
        Assert.Equal(0, item.Transform.Position.Y);
    }
}
