/*
 * Two sliders steer a camera through two transforms: distance is the camera's own local Z, while
 * the angle tilts the object that this component is on. Started gives the sliders their ranges,
 * then applies both minimums itself, so that camera and sliders begin at the same values.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far away a camera is and how steeply it looks, by two sliders.</summary>
public sealed class CameraManipulation : Component
{
    public Camera camera = null!;
    public float distanceMin = 8, distanceMax = 20, angleMin = -90, angleMax;
    public Slider? angleSlider, distanceSlider;

    protected override void Started()
    {
        setSliderValues();
        CameraDistance(distanceMin);
        CameraAngle(angleMin);
    }

    public void setSliderValues()
    {
        Set(distanceSlider, distanceMin, distanceMax);
        Set(angleSlider, angleMin, angleMax);
    }

    static void Set(Slider? slider, float min, float max)
    {
        if (slider == null)
            return;
        slider.Min = min;
        slider.Max = max;
        slider.SetQuietly(min);
    }

    public void CameraDistance(float value) => camera.Transform.LocalPosition = camera.Transform.LocalPosition with { Z = value };
    /// <summary>
    /// Only the angle is clamped here; the distance is taken as it comes. With the default range of
    /// -90 to 0, a value of 20 becomes 0.
    /// </summary>
    public void CameraAngle(float value) => Transform.LocalEuler = Transform.LocalEuler with { X = Math.Clamp(value, angleMin, angleMax) };
}
