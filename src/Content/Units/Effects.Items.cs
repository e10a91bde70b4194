using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Of what heroes buy or find.</summary>
static partial class Effects
{
    static SceneObject Salve()
    {
        var item = Alone(new HealingSalve { cancelAfterDeath = true });
        item.Add(new GroundMark { Form = MarkForm.Ring, Reach = 1.3f, Colour = GroundMarks.Good, Line = 0.1f, Opacity = 0.8f });
        item.Add(new Particles
        {
            Form = ParticleForm.Heart, IsAttached = true, Rate = 9, FromRing = true, Room = new(0.8f, 0.3f, 0.8f), Colour = 0x7BE36A, Size = 0.3f,
            Way = new(0, 2.2f, 0)
        });
        return item.Heard("heal");
    }
}
