using Ruckus.App;

if (args is ["bench", ..])
    Bench.Run(args[1..]);
else
    Console.WriteLine("Ruckus");
