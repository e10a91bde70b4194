Console.WriteLine("Ruckus");
