namespace Ruckus.Window;

/// <summary>A shader for things in the sun, with quick or with soft shadows.</summary>
sealed class LitShader(string vertex, string fragment)
{
    ShaderProgram? quick, soft;

    public ShaderProgram For(ShadowMap shadows) => shadows.IsSoft
        ? soft ??= new(vertex, fragment.Replace(SceneryShaders.QuickLook, SceneryShaders.SoftLook))
        : quick ??= new(vertex, fragment);
}
