using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>From where, and in what light, things are drawn.</summary>
sealed class Sight
{
    readonly Vector4[] view = new Vector4[4], light = new Vector4[3];

    public Vector3 Eye { get; private set; }
    public Matrix4x4 View { get; private set; }
    public Frustum Frustum { get; private set; }
    public bool SeesMist { get; set; } = true;

    public void Set(Vector3 eye, in Matrix4x4 toView)
    {
        Eye = eye;
        View = toView;
        Frustum = new(toView);
        Rows.Write(toView, view);
    }

    /// <summary>Tells a shader all of this. The shadow map is expected in the first place for textures.</summary>
    public void Light(ShaderProgram program, Daylight sky, ShadowMap shadows)
    {
        const float bias = 0.0005f;
        Rows.Write(shadows.View * Matrix4x4.CreateScale(0.5f, 0.5f, 0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f - bias), light);
        program.Use();
        program.SetAll("view", view);
        program.SetAll("light", light);
        program.SetTexture("shadows", 0);
        program.Set("eye", new(Eye, 0));
        program.Set("sun", new(sky.Sun, shadows.Pixel * 1.5f));
        program.Set("sunColour", new(sky.SunColour, 0));
        program.Set("fromSky", new(sky.FromSky, 0));
        program.Set("fromGround", new(sky.FromGround, 0));
        program.Set("mist", new(sky.MistFrom, sky.MistTo, SeesMist ? sky.Mist : 0, 0));
        program.Set("mistColour", Paints.Linear(sky.Horizon));
    }

    public void Show(ShaderProgram program)
    {
        program.Use();
        program.SetAll("view", view);
    }
}
