namespace Ruckus.Game;

/// <summary>What suits one graphics chip.</summary>
public sealed class HCLmodel
{
    public string device_name = "unknown", gpu = "unknown";
    public int rating = 1000, graphics_details = 1;
    public bool high_frame_rate, real_time_shadow, high_resolution = true;
}
